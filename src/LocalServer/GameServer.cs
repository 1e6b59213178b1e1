using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Answers one request after another, and keeps what each has changed before its answer goes out.</summary>
internal sealed class GameServer(PathTable paths, Store store, DataFolder data, TimeProvider clock, Random random, bool development) : IDisposable
{
    private readonly Dictionary<string, Session> sessions = [];
    private readonly HashSet<string> missing = [];
    private readonly Presence presence = new();

    /// <summary>When the next beat has something to do, and when the last one was.</summary>
    private int nextDeed, lastBeat;

    public Pushes Pushes { get; } = new();

    public TimeProvider Clock => clock;

    /// <summary>Whether players of the computer are in the clans.</summary>
    public bool HasCompany { get; init; } = true;

    private int Now => (int)clock.GetUtcNow().ToUnixTimeSeconds();

    public string Answer(Asked asked)
    {
        for (var tries = 1; ; tries++)
            try
            {
                if (HasCompany && (asked.Path.StartsWith("clans") || asked.Path == "social") && sessions.TryGetValue(asked.Session, out var session))
                    CatchUp(session.Player, ClanOf(asked));
                if (asked.Path is "main" or "main/top_daily_check" && sessions.TryGetValue(asked.Session, out session))
                    CloseDays(session.Player);
                var answer = asked.Path == "auth/android" ? LogIn(asked) : Handle(asked);
                Pushes.Deliver();
                nextDeed = 0;
                return answer;
            }
            catch (Exception error)
            {
                store.Forget();
                Pushes.Forget();
                // The copy of the file takes its place, or else a new one.
                if (error is not Damaged || tries > 2)
                    return Refuse(asked, error);
            }
    }

    public void Dispose() => store.Dispose();

    /// <summary>Lets the players of the computer act while somebody listens, and tells of chests that are ready; called now and then.</summary>
    /// <returns>Whether there was anything to do.</returns>
    public bool Beat()
    {
        if (Now < nextDeed && Now >= lastBeat)
            return false;
        var since = lastBeat;
        (lastBeat, nextDeed) = (Now, Math.Min(ChestRound.At(Now).NextEnd(Now), Now + Days.SecondsLeft(Now)));
        foreach (var player in Pushes.Players.ToList())
        {
            nextDeed = Math.Min(nextDeed, CatchUp(player, null, since));
            if (Days.Of(since) < Days.Of(Now) && CloseDays(player))
            {
                Pushes.Send(player, "Top_daily_win");
                Pushes.Deliver();
            }
        }
        return true;
    }

    /// <summary>Hands out what a player has won on the leaderboards of past days. If there is no room for it, it waits.</summary>
    /// <returns>Whether there is news for him.</returns>
    private bool CloseDays(int player)
    {
        try
        {
            var hasWon = DayPrizes.Close(store, player, Now);
            store.Keep();
            return hasWon;
        }
        catch (Exception error) when (error is not Damaged)
        {
            Log.Exception(error);
            store.Forget();
            return false;
        }
    }

    /// <summary>See <see cref="CatchUp"/>.</summary>
    private static int? ClanOf(Asked asked) => asked.Path switch
    {
        "clans/join" or "clans/inv_act" when int.TryParse(asked.Text("id"), out var named) => named,
        _ => asked.Path.StartsWith("clans") ? 0 : null,
    };

    /// <summary>What the players of the computer have done meanwhile is kept by itself: if there is no room for it, the request goes on.</summary>
    /// <param name="clan">One that the player is about to join, or 0; null when he hasn't asked for any.</param>
    /// <param name="since">The last time that he was told of chests; null when he asks himself.</param>
    /// <returns>When there is more to do.</returns>
    private int CatchUp(int player, int? clan, int? since = null)
    {
        try
        {
            if (clan != null)
                Neighbours.Settle(store);
            var next = HasCompany
                ? Math.Min(Company.Visit(store, player, clan ?? 0, Pushes, random, Now), FriendSimulation.Run(store, player, Pushes, random, Now))
                : int.MaxValue;
            if (since is { } last)
                new ClanChests(store, Now).Announce(player, last, Pushes);
            store.Keep();
            Pushes.Deliver();
            return next;
        }
        catch (Exception error) when (error is not Damaged)
        {
            Log.Exception(error);
            store.Forget();
            Pushes.Forget();
            return Now + Days.Seconds;
        }
    }

    private string Handle(Asked asked)
    {
        if (!sessions.TryGetValue(asked.Session, out var session))
            throw new Refused(Code.NoSession);
        presence.Note(session.Player, Now);
        if (asked.Word != "")
        {
            if (store.FindAnswer(session.Player, asked.Word) is { } known)
                return known;
            // What the last answer has shown, nobody has seen.
            session.Shown.RemoveAll(shown => shown.Word == asked.Word);
        }
        if (store.FindPlayer(session.Player, player =>
            {
                session.Shown.ForEach(shown => shown.TakeBack(player));
                player.UpdatePeriods(Now);
            }) is not { } player)
            throw new Refused(Code.NoSession);
        player.ClampTimes(Now);
        if (!paths.TryGetValue(asked.Path, out var handle) && missing.Add(asked.Path))
            Log.Warn($"The local server has no answer for {asked.Path} yet.");
        var request = new Request(asked, player, store, data, Pushes, presence, random, Now, development);
        var answer = handle?.Invoke(request) is { } record ? Json.Write(record) : "{}";
        if (player.Deeds.HasNews)
            DayTop.Note(store, player);
        if (player.Quests.HasNews)
            request.RedDots.Add("quests");
        if (request.RedDots.Count > 0)
            answer = AddRedDots(answer, request.RedDots);
        if (store.Keep(asked.Word != "" ? new Answer(player.Id, asked.Word, answer) : null).Contains(player))
            session.Shown.Clear();
        session.Shown.AddRange(request.Shown.Select(takeBack => (asked.Word, takeBack)));
        return answer;
    }

    /// <summary>Adds the red dots to an answer of any kind: see <see cref="UpdateIndicatorsData"/>.</summary>
    private static string AddRedDots(string answer, IEnumerable<string> names)
    {
        var record = JsonNode.Parse(answer)!.AsObject();
        record["indicator"] = string.Join(',', names);
        return record.ToJsonString();
    }

    private string LogIn(Asked asked)
    {
        var device = asked.Text("auth_id");
        if (device == "")
            throw new Refused(Code.Senseless, "a login without a device");
        var player = store.GetOrCreatePlayer(device, random, Now);
        if (player.Language == "")
            player.Language = Config.getLanguagesList().Find(code => code == asked.Text("lang")) ?? "EN";
        store.Keep();
        // A player's requests under way stay valid when the game logs in again.
        var session = sessions.FirstOrDefault(session => session.Value.Player == player.Id).Key;
        if (session == null)
            sessions[session = RandomNumberGenerator.GetHexString(32, lowercase: true)] = new Session(player.Id);
        return Json.Write(new AuthData { sid = session, lang = player.Language, prf_id = player.Id });
    }

    private static string Refuse(Asked asked, Exception error)
    {
        var refused = error as Refused;
        if (refused == null)
            Log.Exception(error);
        else if (refused.Message != "")
            Log.Warn($"{asked.Path}: {refused.Message}");
        return Json.Write(new ErrorData { error = (int)(refused?.Code ?? (Database.IsDiskFull(error) ? Code.DiskFull : Code.Broken)), value = refused?.Value });
    }
}
