using System.Globalization;

namespace LocalServer;

/// <summary>The profile, the hero's choice, and what the game does at its start.</summary>
internal static class MainPaths
{
    private const string Reports = "crash_reports.txt";
    private const int LongestReport = 16 * 1024;
    private const int LongestReports = 256 * 1024;

    /// <summary>The state that every screen begins from. Only worn things are in it.</summary>
    public static MainData Load(Request request)
    {
        var player = request.Player;
        var answer = new MainData
        {
            profile = ProfileOf(player),
            items = player.Items.FindAll(item => item.is_wearing),
            skins = player.Skins.FindAll(skin => skin.is_wearing),
            runes = player.Runes,
            pets = player.Pets,
            player_params = player.Params(),
            indicators = new(),
            offers = [],
            forever_buffs = new(),
            top_daily = new(),
            // Long ago: the game takes a shorter time for a premium that has just ended.
            premium = -20 * 365 * 24 * 60 * 60,
        };
        answer.profile.coins = player.Wallet.coins;
        answer.profile.ruby = player.Wallet.ruby;
        answer.profile.dust = player.Wallet.dust;
        answer.profile.energy = player.Energy.Send(request.Now);
        answer.profile.return_bonus = new();
        answer.current_event.tokens = player.Wallet.tokens;
        // The game shows it as often as it gets it.
        (answer.profile.levelup, player.LevelUp) = (player.LevelUp, null);
        return answer;
    }

    /// <summary>What everybody may know of a player.</summary>
    public static ProfileData ProfileOf(Player player) => new()
    {
        id = player.Id,
        id_enc = player.Id.ToString("X", CultureInfo.InvariantCulture),
        nick = player.Nick,
        skin = player.Skin,
        country = player.Country,
        level = player.Level,
        expa = player.Experience,
        music = player.Music,
        sfx = player.Sfx,
    };

    public static object GetGuide(Request request) => new Dictionary<string, string> { ["value"] = request.Player.Guide };

    public static object? SetGuide(Request request)
    {
        request.Player.Guide = request.Text("value");
        return null;
    }

    public static object? SelectSkin(Request request)
    {
        var skin = request.Text("skin");
        if (skin is not ("gorvin" or "gorvin_f"))
            throw new Refused(Code.Senseless, "there is no such hero");
        if (request.Player.Skin == "")
            request.Player.Skin = skin;
        return null;
    }

    public static object? Reset(Request request)
    {
        var (player, language) = (request.Player, request.Player.Language);
        request.Store.Begin(player.Id, player.Account, request.Random, request.Now).Language = language;
        return null;
    }

    public static TopDailyUpdateData CheckDailyTop(Request request) => new() { top_daily = new() };

    public static object? ClaimPushes(Request request)
    {
        request.Pushes.Claim(request.Text("token"), request.Player.Id);
        return null;
    }

    public static object? Nothing(Request request) => null;

    /// <summary>Keeps the newest reports of the game's failures.</summary>
    public static object? Report(Request request)
    {
        var text = request.Text("text");
        var moment = DateTimeOffset.FromUnixTimeSeconds(request.Now).ToString("u", CultureInfo.InvariantCulture);
        var all = $"{request.Data.Read(Reports)}{moment} {request.Player.Id} {request.Text("version")}\n{First(text)}\n\n";
        request.Data.Write(Reports, all[Math.Max(0, all.Length - LongestReports)..]);
        return null;

        static string First(string text) => text[..Math.Min(text.Length, LongestReport)];
    }
}
