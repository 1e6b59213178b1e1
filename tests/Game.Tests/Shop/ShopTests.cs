using Engine;
using LocalServer;

namespace Game.Tests;

/// <summary>The shop on the game's own server.</summary>
public sealed class ShopTests : PlayTest
{
    [Theory]
    [InlineData("English")]
    [InlineData("German")]
    public void Pictures_of(string language)
    {
        JsonLocalization.Instance.Language = language;
        Play(static player => (player.Level, player.Wallet.coins, player.Wallet.ruby) = (30, 12_345, 90));
        foreach (var tab in new[] { "Offers", "Chests", "Resources", "Ads", "Premium" })
        {
            LocalStorageController.session.Set("ShowTab", tab);
            Open<ShopPopup>(PopupType.SHOP);
            Pictures.SaveAllShapes($"shop/{tab.ToLowerInvariant()} {language}");
            Screens.CloseAll();
            Frames(20);
        }
        Open<PremiumInfoPopup>(PopupType.PREMIUM_INFO);
        Pictures.SaveAllShapes("shop/premium info " + language);
        Screens.CloseAll();
        Open<PremiumInfoPopup>(PopupType.PREMIUM_INFO_NO_BUTTONS);
        Pictures.Save("shop/premium told " + language);
        Assert.Empty(Problems);
    }
}
