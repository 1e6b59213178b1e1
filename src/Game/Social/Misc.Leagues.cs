using System.Globalization;
using SkiaSharp;

namespace Game;

/// <summary>The ladders of the arena and of the tournament.</summary>
public static class MiscLeagues
{
    /// <summary>From this arena league on the highest one is only repeated.</summary>
    private const int LastArenaLeague = 36;

    extension(Misc)
    {
        /// <summary>The figures of an arena league.</summary>
        public static ArenaCfgData arenaLeagueVars_(SettingsArena settingsArena, int league, bool titan_repeat)
        {
            var data = new ArenaCfgData
            {
                name = getArenaLeagueName(settingsArena.leagues, league),
                division = getArenaLeagueDivision(settingsArena.leagues, league),
                level = Math.Min(settingsArena.max_level, between(settingsArena.min_level, settingsArena.max_level)),
                win_coins = between(settingsArena.min_coins, settingsArena.max_coins),
                jump_tal_pts = getArenaLeagueStartValue(settingsArena.tal_pts_jump, league),
                jump_gorvinium = getArenaLeagueStartValue(settingsArena.gorvinium_jump, league),
            };
            for (var l = settingsArena.min_league; l <= league; l++)
            {
                data.jump_coins += getArenaLeagueValue(settingsArena.coins_jump, l);
                data.jump_cups += getArenaLeagueValue(settingsArena.cups_jump, l);
            }
            if (league == LastArenaLeague && titan_repeat)
                (data.jump_cups, data.jump_coins) = (settingsArena.titan_cups, 0);
            return data;

            int between(float lowest, float highest) => (int)MathF.Round(
                ((float)league - settingsArena.min_league) * (highest - lowest)
                / ((float)settingsArena.max_league - settingsArena.min_league) + lowest);
        }

        /// <summary>A value that holds from its row until the next.</summary>
        public static int getArenaLeagueValue(List<SettingsArenaItem> arr, int league) =>
            arr.TakeWhile(row => row.lvl <= league).LastOrDefault()?.val ?? 0;

        /// <summary>A value that belongs to exactly one league.</summary>
        public static int getArenaLeagueStartValue(List<SettingsArenaItem> arr, int league) =>
            arr.Find(row => row.lvl == league)?.val ?? 0;

        public static string getArenaLeagueName(SettingsArenaLeagues namesArray, int league) => arenaGroup(namesArray, league).name;

        public static int getArenaLeagueDivision(SettingsArenaLeagues namesArray, int league) =>
            arenaGroup(namesArray, league) is { name: not "" } group ? league - group.first + 1 : 0;

        /// <summary>With <paramref name="division"/> the record's division is filled in.</summary>
        public static SettingsTournament2LeagueItem? getTournamentLeagueData(int league, bool division)
        {
            var data = AppSettings.tournament2_leagues.items.Find(item => item.league == league);
            if (division && data != null)
                data.division = getTournamentLeagueDivision(league);
            return data;
        }

        /// <summary>Leagues that share a name are numbered in their order; the highest has no number.</summary>
        public static string getTournamentLeagueDivision(int league)
        {
            var items = AppSettings.tournament2_leagues.items;
            var place = items.FindIndex(item => item.league == league);
            return place < 0 || place == items.Count - 1
                ? ""
                : items.Take(place + 1).Count(item => item.name == items[place].name).ToString(CultureInfo.InvariantCulture);
        }

        /// <summary>The rating at which a league begins.</summary>
        public static int getTournamentLeagueJumpRating(int league) => getTournamentLeagueData(league, false)?.jump_rating ?? 0;

        /// <summary>The rating at which the next league begins.</summary>
        public static int getTournamentLeagueMaxRating(int league) => getTournamentLeagueJumpRating(league + 1);

        /// <summary>Fills a bar of the kit by how far a rating is on its way to the next league. The highest league is full.</summary>
        public static void setLeagueProgress(Node? progressBar, int rating, int league)
        {
            var (start, end) = (getTournamentLeagueJumpRating(league), getTournamentLeagueMaxRating(league));
            var way = league < AppSettings.tournament2_leagues.items.Count ? (float)(rating - start) / Math.Max(end - start, 1) : 1;
            Misc.setProgress(progressBar, rating, end, Math.Clamp(way, 0, 1));
        }

        /// <summary>The cups for a finishing place.</summary>
        public static int getTournamentRatingByPlace(int place) => placeRow(place) is { } row ? number(row.rating) : 0;

        public static SKColor getTournamentColorByPlace(int place) =>
            placeRow(place) is { } row && number(row.rating) > 0 ? Misc.hexToColor(row.color) : SKColors.White;
    }

    private static (string name, int first) arenaGroup(SettingsArenaLeagues namesArray, int league)
    {
        var group = (name: "", first: 0);
        foreach (var field in Fields.Of<SettingsArenaLeagues>())
            if (field.Get(namesArray) is int first && league >= first && first > group.first)
                group = (field.Name, first);
        return group;
    }

    /// <summary>The row of a place, else the last one before it, else the first.</summary>
    private static SettingsTournament2PlaceAwardItem? placeRow(int place)
    {
        var rows = AppSettings.tournament2.tour2_rating_by_place;
        return rows.FindLast(row => number(row.place) <= place) ?? rows.FirstOrDefault();
    }

    private static int number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
