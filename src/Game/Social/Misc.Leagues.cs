using SkiaSharp;

namespace Game;

/// <summary>Names, progress and colours of the tournament's leagues.</summary>
public static class MiscLeagues
{
    extension(Misc)
    {
        /// <summary>
        /// Fills a progress bar with the cups won since the start of this league, towards the next one. In the highest league it
        /// is full.
        /// </summary>
        public static void setLeagueProgress(Node? progressBar, int rating, int league)
        {
            var start = Misc.getTournamentLeagueJumpRating(league);
            var end = Misc.getTournamentLeagueMaxRating(league);
            var isHighest = league >= AppSettings.tournament2_leagues.items.Count;
            var share = isHighest ? 1 : (float)(rating - start) / Math.Max(end - start, 1);
            Misc.setProgress(progressBar, rating, end, Math.Clamp(share, 0, 1));
        }

        public static string GetLeagueName(int league) => JsonLocalization.Localize($"Tournament.League_{league}");

        /// <summary>Colour of a group of leagues, such as all "silver" ones.</summary>
        public static SKColor GetLeagueColor(string name) => Misc.hexToColor(name switch
        {
            "bronze" => "#F2AE7C",
            "silver" => "#D5DFF2",
            "gold" => "#FFD34E",
            "platinum" => "#8FE9DF",
            "diamond" => "#82CBFF",
            "master" => "#CF9CFF",
            "grandmaster" => "#FF8C80",
            _ => "#FFE08A",
        });

        public static SKColor getTournamentColorByPlace(int rank) =>
            Misc.getTournamentRatingByPlace(rank) > 0 ? Misc.hexToColor(Misc.GetTournamentPlaceRow(rank)!.color) : SKColors.White;
    }
}
