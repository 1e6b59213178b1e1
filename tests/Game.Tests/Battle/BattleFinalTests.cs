using Engine;

namespace Game.Tests;

public class BattleFinalTests : ServerTest
{
    public BattleFinalTests()
    {
        Files.WriteAll();
        var hero = Examples.Hero();
        AppData.profileData = new() { profile = hero.profile!, player_params = hero.player_params! };
        Const.EC_HASH = new string('7', 64);
    }

    public override void Dispose()
    {
        Const.EC_HASH = "";
        base.Dispose();
    }

    [Theory]
    [InlineData("campaign", true, "English")]
    [InlineData("campaign", false, "English")]
    [InlineData("tournament", true, "German")]
    [InlineData("tournament", false, "German")]
    public void The_end_looks_right_in_every_window(string type, bool win, string language)
    {
        JsonLocalization.Instance.Language = language;
        var battle = new BattleData
        {
            gameType = type,
            gameId = "C7",
            location = type == "campaign" ? "castle" : null,
            rewards = win ? new() { coins = 1165, expa = 34, crystals = type == "campaign" ? 3 : 0, stars = 3, bonus_coins = 32 } : new() { expa = 7 },
            collectedBonuses = new() { coins = 50, ruby = 1 },
        };
        Open<BattleFinalPopup>(win ? PopupType.WIN : PopupType.LOSE, new BattleFinalOpenData(win, 10, battle, ""));
        Frames(40);
        Pictures.Save($"battle/{(win ? "win" : "lose")} {type} begins");
        Frames(220);
        Pictures.SaveAllShapes($"battle/{(win ? "win" : "lose")} {type}");
    }
}
