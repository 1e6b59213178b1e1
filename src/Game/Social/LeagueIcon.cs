using Engine.Art;

namespace Game;

/// <summary>A league of the tournament, with its division.</summary>
public class LeagueIcon : Component
{
    private int _league = 1;

    public Image? leagueImage;
    public Label? divisionText;

    /// <summary>One that there is not leaves it as it is.</summary>
    public int league
    {
        get => _league;
        set
        {
            _league = value;
            if (Misc.getTournamentLeagueData(value, division: true) is not { } data) return;
            leagueImage?.Sprite = Assets.Sprite("sprites/icons/Leagues/" + data.name);
            divisionText?.Text = data.division;
        }
    }
}
