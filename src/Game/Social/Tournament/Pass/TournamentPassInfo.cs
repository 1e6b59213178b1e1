using System.Globalization;

namespace Game;

/// <summary>What the season's pass brings: at once, and later on the track.</summary>
public class TournamentPassInfo : Component
{
    private int _season_level;

    public Node instantAwardsContainer = null!;
    public Template awardTemplate = null!;
    public LocalizedText awardsDescrText = null!;

    // An offer tells only what comes at once.

    public Node? totalAwardsPanel;
    public Node? totalAwardsContainer;

    public bool prevSeason { get; set; }

    /// <summary>The player's level now. The pass itself brings some more.</summary>
    public int season_level
    {
        get => _season_level;
        set
        {
            _season_level = value;
            var (now, later) = SeasonTrack.SumPass(value, prevSeason);
            TournamentFinalPassAward.Fill(instantAwardsContainer, awardTemplate, now);
            if (totalAwardsContainer != null) TournamentFinalPassAward.Fill(totalAwardsContainer, awardTemplate, later);
            totalAwardsPanel?.Active = later.Count > 0;
            awardsDescrText.setKey("Popup.PassInfo.Label_level_awads", SeasonTrack.LevelWithPass(value).ToString(CultureInfo.InvariantCulture));
        }
    }
}
