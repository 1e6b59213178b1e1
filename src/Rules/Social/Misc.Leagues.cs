using System.Globalization;

namespace Rules;

/// <summary>The ladder of the tournament.</summary>
public static partial class Misc
{
    private static List<SettingsTournament2LeagueItem> Leagues => AppSettings.tournament2_leagues.items;

    /// <summary>With <paramref name="division"/> the record's division is filled in.</summary>
    public static SettingsTournament2LeagueItem? getTournamentLeagueData(int league, bool division)
    {
        var data = Leagues.Find(item => item.league == league);
        if (division && data != null)
            data.division = getTournamentLeagueDivision(league);
        return data;
    }

    /// <summary>Leagues that share a name are numbered in their order; the highest has no number.</summary>
    public static string getTournamentLeagueDivision(int league)
    {
        var place = Leagues.FindIndex(item => item.league == league);
        return place < 0 || place == Leagues.Count - 1
            ? ""
            : Leagues.Take(place + 1).Count(item => item.name == Leagues[place].name).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The rating at which a league begins.</summary>
    public static int getTournamentLeagueJumpRating(int league) => getTournamentLeagueData(league, false)?.jump_rating ?? 0;

    /// <summary>The rating at which the next league begins.</summary>
    public static int getTournamentLeagueMaxRating(int league) => getTournamentLeagueJumpRating(league + 1);

    /// <summary>The cups for a finishing place.</summary>
    public static int getTournamentRatingByPlace(int place) =>
        getTournamentPlaceRow(place) is { } row ? int.Parse(row.rating, CultureInfo.InvariantCulture) : 0;

    /// <summary>The row of a place, else the last one before it, else the first.</summary>
    public static SettingsTournament2PlaceAwardItem? getTournamentPlaceRow(int place)
    {
        var rows = AppSettings.tournament2.tour2_rating_by_place;
        return rows.FindLast(row => int.Parse(row.place, CultureInfo.InvariantCulture) <= place) ?? rows.FirstOrDefault();
    }
}
