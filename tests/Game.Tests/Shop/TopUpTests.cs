using Engine;

namespace Game.Tests;

public class TopUpTests : ServerTest
{
    public TopUpTests() => Files.WriteAll();

    [Theory]
    [InlineData("English")]
    [InlineData("German")]
    public void Pictures_of(string language)
    {
        JsonLocalization.Instance.Language = language;
        AppData.ruby = 500;
        Open<BuyResourcesPopup>(PopupType.BUY_RESOURCES, new BuyResourcesOpenData { buyResources = new() { coins = 15000, gorvinium = 20, parts_legendary = 30 } });
        Pictures.SaveAllShapes("shop/resources " + language);
        Screens.CloseAll();
        Open<BuyResourcesPopup>(PopupType.BUY_RESOURCES, new BuyResourcesOpenData { buyResources = new() { coins = 100 } });
        Pictures.Save("shop/resources one " + language);
        Screens.CloseAll();
        Open<BuyRubyPopup>(PopupType.BUYRUBY, new BuyRubyOpenData { needRuby = 280 });
        Pictures.SaveAllShapes("shop/ruby " + language);
        Screens.CloseAll();
        Open<BuyRubyPopup>(PopupType.BUYRUBY, new BuyRubyOpenData { needRuby = 28000 });
        Pictures.Save("shop/ruby none " + language);
        Screens.CloseAll();
        foreach (var (count, ads) in new[] { (12, 0), (12, 5), (50, 0), (165, 0) })
        {
            Open<EnergyPopup>(PopupType.ENERGY, new EnergyOpenData { dataBuffer = Json.Write(new EnergyData { count = count, limit = 50, ads_refill = ads }) });
            Pictures.SaveAllShapes($"shop/energy {count} {ads} {language}");
            Screens.CloseAll();
        }
        Assert.Empty(Problems);
    }
}
