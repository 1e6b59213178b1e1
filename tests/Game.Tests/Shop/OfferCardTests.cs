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
        var sheet = Layouts.Read("Shop/sheet", "<Panel inset='0'><Column scale='0.5' gap='6'><Row gap='6' /><Row gap='6' /></Column></Panel>")!.Create(Scene);
        var rows = sheet.Below<Column>()!.Node.Children;
        foreach (var page in offers.Chunk(10))
        {
            foreach (var row in rows) row.DestroyChildren();
            for (var i = 0; i < page.Length; i++)
                Layouts.Find("Shop/Offers/" + OfferInfo.getTemplateName(page[i])[0])!.Create<OfferInfo>(rows[i / 5])!.UpdateOfferDataAsync(page[i]);
            Pictures.Save($"shop/offer cards {offers.IndexOf(page[0]) / 10 + 1}");
        }
        Assert.Empty(Problems);
    }
}
