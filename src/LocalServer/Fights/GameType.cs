namespace LocalServer;

/// <summary>The rules for the fights of one game type.</summary>
internal abstract class GameType
{
    /// <summary>By the names that requests and documents use.</summary>
    public static readonly Dictionary<string, GameType> All = new()
    {
        ["campaign"] = new CampaignFights(),
        ["boss_battle"] = new BossFights(),
        ["arena"] = new ArenaFights(),
        ["tournament"] = new TourFights(),
        ["duel"] = new DuelFights(),
    };

    /// <summary>Checks whether the player may have this fight, and takes its price.</summary>
    public abstract Match Begin(Request request);

    /// <summary>Gives the player the rewards of a fight, and returns them. Called once for each fight.</summary>
    /// <param name="health">The hero's remaining health in percent; 0 after a defeat.</param>
    public abstract BattleRewards End(Request request, Fight fight, bool won, float health);

    /// <param name="shares">Percent of the full experience for a first victory, a repeated one and a defeat.</param>
    protected static int ExperienceFor(
        Player player, int opponentLevel, float[] shares, bool won, bool wonBefore = false)
    {
        var index = won ? (wonBefore ? 1 : 0) : 2;
        return Misc.getExpaForBattle(AppSettings.expa, player.Level, opponentLevel, Misc.getArrayValue(shares, index));
    }
}
