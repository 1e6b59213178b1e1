namespace Game.Server.Services;

/// <summary>Answer of "boss_battle/ads_attempt", which follows a video.</summary>
public class AdsAttemptData
{
    public bool done;
    public int tokens_add;
}
