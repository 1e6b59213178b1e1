using Engine;

namespace Game.Tests;

/// <summary>The player sees what he gets, what it costs here and elsewhere, and how long it stands.</summary>
public class OfferCardTests : ScreenTest
{
    public OfferCardTests()
    {
        Files.WriteAll();
        AppData.profileData = new() { profile = { level = 20 } };
    }

    /// <summary>All that the configuration has, and one of a kind that it hasn't.</summary>
    private static List<Offer2Data> Configured =>
    [
        .. AppSettings.o2_fdo.items.Select(static item => Make("fdo", item.id)),
        .. AppSettings.o2_trigger.items.Select(static item => Make("trigger", item.id)),
        .. AppSettings.o2_special_offers.items.Select(static item => Make("special_offer", item.id)),
        .. AppSettings.o2_single_offers.items.Select(static item => Make("single_offer", item.id)),
        .. AppSettings.o2_multi_offers.items.Select(static item => Make("multi_offer", item.id)),
    ];

    private static Offer2Data Make(string type, int id, int seconds = 5000) =>
        new() { off_type = type, off_id = id, exp_time = 1, time_left = seconds, buffer = """{"level":3}""" };

    [Fact]
    public void Every_configured_offer_has_its_card()
    {
        var offers = Configured;
        OwnOffers.Replace([.. offers]);
        for (var page = 0; page * 8 < offers.Count; page++)
        {
            var sheet = Layouts.Read("Shop/sheet", "<Panel inset='0'><Grid columns='4' gap='6' scale='0.62' width='2040' cellHeight='524' cellWidth='500' /></Panel>")!.Create(Scene);
            foreach (var offer in offers.Skip(page * 8).Take(8))
                Layouts.Find("Shop/Offers/" + OfferInfo.getTemplateName(offer)[0])!.Create<OfferInfo>(sheet.Below<Grid>()!.Node)!.UpdateOfferDataAsync(offer);
            Pictures.Save($"shop/offer cards {page + 1}");
            sheet.Destroy();
        }
        Assert.Empty(Problems);
    }
}
