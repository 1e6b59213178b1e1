using Engine;

namespace Game.Tests;

public class DuelTests : ServerTest
{
    public DuelTests() => Files.WriteAll();

    [Theory]
    [InlineData("campaign", "English")]
    [InlineData("tournament2", "English")]
    [InlineData("duel", "German")]
    [InlineData("boss_battle", "German")]
    public void Both_face_each_other_in_every_window(string kind, string language)
    {
        JsonLocalization.Instance.Language = language;
        var type = Enum.Parse<DuelOpenData.TypeDuel>(kind);
        Server.Answer("//campaign/get_ready", Json.Write(Fight())).Answer("//tournament2/join_duel", Json.Write(Fight()))
            .Answer("//clans/join_duel", Json.Write(Fight())).Answer("//boss_battle/get_ready", Json.Write(Fight()));
        var duel = Open<DuelPopupController>(PopupType.DUEL, new DuelOpenData { typeDuel = type, levelName = "C7", idPlayer = 9 });
        Frames(80);
        Pictures.SaveAllShapes($"battle/duel {kind}");
        duel.showDuelsDiffStats(true);
        Frames(20);
        Pictures.SaveAllShapes($"battle/comparison {kind}");
    }

    private static ArenaDuelData Fight()
    {
        var hero = Examples.Hero();
        AppData.profileData = new() { profile = hero.profile!, player_params = hero.player_params!, amp_data = "1:2,3", clan = new() { id = 4, name = "The Sleepless Badgers" } };
        return new()
        {
            win_coins = 65,
            win_expa = 24,
            win_crystals = 3,
            energy = 8,
            batt_wopp_base = 0,
            players =
            [
                new() { id = 7, name = "Zog", skin = "gorvin", country = "DE", level = 20, player_params = hero.player_params, amp_data = "1:2,3" },
                new() { id = 9, name = "Bot.rat1_s", skin = "gorvin_f", country = "FR", level = 18, player_params = hero.player_params, clan = new() { id = 5, name = "Toothbrush Tigers" } },
            ],
        };
    }
}
