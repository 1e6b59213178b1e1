using Game.Hero;

namespace Game.Modes;

/// <summary>"boss_battle.json": the ladder of bosses with its buffs and weakenings.</summary>
public class SettingsBossBattle
{
    public int reset_limit;
    public int buff_chg_limit;
    public int weakings_limit;
    public int attempt_price;
    public List<BossBattleLevel> levels = [];
    public CharacterExtVarsArr ext_vars = new();
    public BossBattlePlayerBuffs player_buffs = new();
    public BossBattleBossBuffs boss_buffs = new();
    public BossBattleWeakings weakings = new();
}
