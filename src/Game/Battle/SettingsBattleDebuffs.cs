namespace Game.Battle;

/// <summary>"batt_debuffs.json": what the debuff of each element does; [0] is its effect in percent.</summary>
public class SettingsBattleDebuffs
{
    public int batt_debuff_turns_cnt;
    public int[] fire = [];
    public int[] poison = [];
    public int[] electric = [];
    public int[] ice = [];
    public int[] physic = [];
}
