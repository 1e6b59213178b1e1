namespace Rules;

/// <summary>How far a player has come on the track of a season.</summary>
/// <param name="Medals">Those towards the next level.</param>
/// <param name="Common">The levels whose award for everybody he has taken, joined by ",".</param>
/// <param name="Special">The same for those of the pass.</param>
public sealed record TrackProgress(int Level, int Medals, bool HasPass, string Common, string Special)
{
    /// <param name="previous">The season before, of which he may still have something to take.</param>
    public static TrackProgress Of(Tournament2Data data, bool previous) => previous
        ? new(data.prev_season_level, data.prev_season_medals, data.prev_season_pass == 1, data.prev_rewards_common, data.prev_rewards_pass)
        : new(data.season_level, data.season_medals, data.season_pass == 1, data.rewards_common, data.rewards_pass);

    public bool HasTaken(int level, bool pass) => SeasonTrack.IsCollected(pass ? Special : Common, level);
}
