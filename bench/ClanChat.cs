using System.Diagnostics;

namespace Bench;

/// <summary>A clan's chat with 500 messages: time until it is shown, and of each frame during fast scrolling.</summary>
internal static class ClanChat
{
    private const int Rounds = 9;
    private const int Frames = 300;

    /// <summary>Units scrolled in each frame, as after a fast swipe.</summary>
    private const float ScrollStep = 200;

    private static readonly string[] Words =
        ["boss", "again", "my", "sausage", "helmet", "never", "the", "chest", "is", "nearly", "full", "who", "ate", "it"];

    public static void Measure()
    {
        AppData.profileData.clan = new() { id = 5, priv_lvl = 1 };
        Canvas.Report("clan chat of 500 messages, first opening", Open(), "ms");
        Close();

        var opening = Canvas.FastestOf(Rounds, static () =>
        {
            var taken = Open();
            Close();
            return taken;
        });
        Canvas.Report("clan chat of 500 messages", opening, "ms to its first frame");

        var frames = Canvas.FastestOf(Rounds, Scroll);
        Canvas.Report("clan chat, median frame while it is scrolled", Canvas.Median(frames), "ms");
        Canvas.Report("clan chat, slowest frame while it is scrolled", frames.Max(), "ms");

        Open();
        Canvas.ReportFrames("still clan chat", 60);
        Close();
    }

    private static double Open()
    {
        PopupManager.Instance.Open(PopupType.CLAN);
        Canvas.Frame();

        var random = new Random(1);
        var messages = Enumerable.Range(0, 500).Select(i => CreateMessage(i, random));
        var users = Enumerable.Range(1, 20).Select(id => new ClanUserData { id = id, nick = $"Member {id}", skin = "gorvin" });
        var answer = Json.Write(new MyClanData
        {
            id = 5,
            priv_lvl = 1,
            clan = new() { id = 5, name = "Nibblers" },
            users = [.. users],
            messages = [.. messages],
        });

        var start = Stopwatch.GetTimestamp();
        Server.Answer("clansData", answer);
        Canvas.Frame();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Mostly a text of up to 40 words; sometimes a new member, or a request for energy.</summary>
    private static ClanMessageData CreateMessage(int index, Random random)
    {
        var asksForEnergy = index % 60 == 7;
        return new()
        {
            id = 1000 - index,
            prf_id = 1 + random.Next(20),
            type = index % 9 == 5 ? "join" : asksForEnergy ? "energy" : "msg",
            text = asksForEnergy ? "3,10" : CreateText(),
            uptime = index * 40,
        };

        string CreateText()
        {
            var words = Enumerable.Range(0, random.Next(2, 40)).Select(_ => Words[random.Next(Words.Length)]);
            return string.Join(' ', words);
        }
    }

    private static void Close()
    {
        PopupManager.Instance.GetPopup<ClanPopup>()!.Close(forced: true);
        Canvas.Frame();
    }

    private static double[] Scroll()
    {
        Open();
        var list = PopupManager.Instance.GetPopup<ClanPopup>()!.chatPage.column.list;
        var times = Canvas.Measure(Frames, () =>
        {
            list.Offset = Math.Max(0, list.Offset - ScrollStep);
            Canvas.Frame();
        });
        Close();
        return times;
    }
}
