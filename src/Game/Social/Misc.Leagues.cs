using System.Globalization;
using SkiaSharp;

namespace Game;

/// <summary>The ladder of the tournament.</summary>
public static class MiscLeagues
{
    extension(Misc)
    {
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
        public static int getTournamentRatingByPlace(int place) => PlaceRow(place) is { } row ? number(row.rating) : 0;

        public static SKColor getTournamentColorByPlace(int place) =>
            PlaceRow(place) is { } row && number(row.rating) > 0 ? Misc.hexToColor(row.color) : SKColors.White;
    }

    /// <summary>The row of a place, else the last one before it, else the first.</summary>
    private static SettingsTournament2PlaceAwardItem? PlaceRow(int place)
    {
        var rows = AppSettings.tournament2.tour2_rating_by_place;
        return rows.FindLast(row => number(row.place) <= place) ?? rows.FirstOrDefault();
    }

    private static int number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
