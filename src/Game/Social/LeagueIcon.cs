using Engine.Art;

namespace Game;

/// <summary>The badge of a tournament league, with its division.</summary>
public class LeagueIcon : Component
{
    private int _league = 1;

    public Image? leagueImage;
    public Label? divisionText;

    /// <summary>From 1. A league that doesn't exist leaves the picture as it is.</summary>
    public int league
    {
        get => _league;
        set
        {
            _league = value;
            if (Misc.getTournamentLeagueData(value, division: true) is not { } data)
                return;
            leagueImage?.Sprite = Assets.Sprite("sprites/icons/Leagues/" + data.name);
            divisionText?.Text = data.division;
        }
    }
}
