using Engine;

namespace Game.Tests;

public class CampaignTests : ServerTest
{
    private static int players;

    public CampaignTests()
    {
        // Another player each time: the map remembers what it has shown to whom.
        AppData.myId = ++players;
        Files.WriteAll();
        AppData.profileData = new MainData
        {
            profile = { skin = "gorvin", nick = "Brakka", level = 8 },
            player_params = { slots = new() { weapon = ["weapon_kitchen"], helmet = ["helmet_kitchen"] } },
        };
    }

    /// <summary>What the server says of a player who has won so many levels.</summary>
    private static string Campaign(int won, int stars)
    {
        var levels = AppSettings.campaignList.items;
        var reached = levels.Where(level => AppSettings.campaignList.Number(level, 0) <= won + (level.IsBonus ? 0 : 1));
        return Json.Write(new CampaignData
        {
            data = [.. reached.Select(level => new CampaignItemData { key = level.id, finished = !level.IsBonus && AppSettings.campaignList.Number(level, 0) <= won, stars = level.IsBonus || AppSettings.campaignList.Number(level, 0) > won ? 0 : stars })],
        });
    }

    [Theory]
    [InlineData(0, "start")]
    [InlineData(36, "C37")]
    [InlineData(150, "done")]
    [InlineData(67, "desert")]
    [InlineData(96, "castle")]
    [InlineData(131, "ship")]
    public void The_map_looks_right_in_every_window(int won, string name)
    {
        Server.Answer("//campaign", Campaign(won, 2));
        Open<CampaignController>(PopupType.CAMPAING);
        Frames(30);
        Pictures.SaveAllShapes("campaign/" + name);
        Assert.Empty(Problems);
    }
}
