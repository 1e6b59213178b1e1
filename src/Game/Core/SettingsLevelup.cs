using Game.Modes;

namespace Game.Core;

/// <summary>"levelup_cfg.json": what a new level brings.</summary>
public class SettingsLevelup
{
    public int tal_pts;
    /// <summary>A level brings the sum of all rows up to it.</summary>
    public List<SettingsArenaItem> coins = [];
}
