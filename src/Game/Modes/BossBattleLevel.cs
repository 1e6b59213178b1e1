using Game.Hero;

namespace Game.Modes;

/// <summary>One boss of the ladder and what beating it brings.</summary>
public class BossBattleLevel
{
    public int id;
    public int level_offset;
    public int buffs_count;
    public string skin = "";
    public SlotsData? slots;
    public string chest = "";
    public int gorvinium;
    public int ruby;
}
