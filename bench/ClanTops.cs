using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>
/// A leaderboard of 200 players in the clan screen: time until it is shown, and of each frame during fast scrolling.
/// </summary>
internal static class ClanTops
{
    private const int Rounds = 9;
    private const int Frames = 100;

    /// <summary>Units scrolled in each frame, as after a fast swipe.</summary>
    private const float ScrollStep = 200;

    public static void Measure()
    {
        AppData.profileData.clan = new() { id = 5, priv_lvl = 1 };
        PopupManager.Instance.Open(PopupType.CLAN);
        Canvas.Frame();
        var clan = new ClanData { id = 5, name = "Nibblers" };
        Server.Answer("clansData", new MyClanData { id = 5, clan = clan, users = [], messages = [] });
        Canvas.Frame();
        var screen = PopupManager.Instance.GetPopup<ClanPopup>()!;
        screen.clanTabs.switchTo("Tops");
        Canvas.Frame();

        Canvas.Report("leaderboard of 200 players", Canvas.FastestOf(Rounds, Show), "ms to its first frame");
        var list = screen.Node.FindBelow<ClansPageTops>()!.playersList.rows.Node.Parent!.Get<Scroll>()!;
        var frames = Canvas.FastestOf(Rounds, () => Scroll(list));
        Canvas.Report("leaderboard, median frame while it is scrolled", Canvas.Median(frames), "ms");
        Canvas.Report("leaderboard, slowest frame while it is scrolled", frames.Max(), "ms");
        screen.Close(forced: true);
        Canvas.Frame();
    }

    private static double Show()
    {
        var players = Enumerable.Range(1, 200).Select(static id => new ClanUserTopData
        {
            id = id,
            nick = $"Captain Waffle {id}",
            level = 100 - id / 3,
            country = AppSettings.country.codes[id % AppSettings.country.codes.Length],
            power = 200_000 - id * 500,
            clan_name = $"Clan {id % 30}",
            clan_icon = $"1,{id % 16 + 1},{id % 8 + 1},#107a95,#ff8000",
        }).ToList();
        var start = Stopwatch.GetTimestamp();
        Server.Answer("topListData", new ClanTopData { list_players = players });
        Canvas.Frame();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static double[] Scroll(Scroll list)
    {
        Show();
        return Canvas.Measure(Frames, () =>
        {
            list.Offset = Math.Min(list.End, list.Offset + ScrollStep);
            Canvas.Frame();
        });
    }
}
