namespace LocalServer;

/// <summary>What sets the fights of one game type apart.</summary>
internal abstract class GameType
{
    /// <summary>By their words.</summary>
    public static readonly Dictionary<string, GameType> All = new()
    {
        ["campaign"] = new CampaignFights(),
        ["boss_battle"] = new BossFights(),
        ["arena"] = new ArenaFights(),
        ["tournament"] = new TourFights(),
        ["duel"] = new DuelFights(),
    };

    /// <summary>Checks whether the player may fight whom he asks for, and takes the price; then the fight begins.</summary>
    public abstract Match Begin(Request request);

    /// <summary>Gives the player what the fight has brought, once, and tells it.</summary>
    /// <param name="health">What the hero has left, in percent.</param>
    public abstract BattleRewards End(Request request, Fight fight, bool won, float health);
}
