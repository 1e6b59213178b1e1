using Engine.Art;

namespace Game;

/// <summary>The badge of a tournament league, with its division.</summary>
public class LeagueIcon : Component
{
    public Image? leagueImage;
    public Label? divisionText;

    /// <summary>From 1. A league that doesn't exist leaves the picture as it is.</summary>
    public int league
    {
        get;
        set
        {
            field = value;
            if (Misc.getTournamentLeagueData(value, division: true) is not { } data)
                return;
            leagueImage?.Sprite = Assets.Sprite("sprites/icons/Leagues/" + data.name);
            divisionText?.Text = data.division;
        }
    } = 1;
}
