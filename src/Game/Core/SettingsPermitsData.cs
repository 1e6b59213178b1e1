namespace Game.Core;

/// <summary>"permits.json": the player levels that unlock features.</summary>
public class SettingsPermitsData
{
    public int lvl_tournament;
    public int lvl_events;
    public int lvl_boss_battle;
    public int lvl_workshop = 7;
    public int lvl_jewelry = 10;
}
