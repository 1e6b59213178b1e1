namespace Rules;

/// <summary>
/// Computes a strike. Keep the order of the rules and of the random numbers: client and server must get the same results, and so
/// must older versions.
/// </summary>
public sealed partial class BattleProcessor
{
    private const int Physic = 0, Fire = 1, Ice = 2, Electric = 3, Poison = 4;

    private readonly SettingsBattle settings = AppSettings.battle;
    private readonly SettingsBattleDebuffs debuffs = AppSettings.batt_debuffs;
    private FighterState[] sides = [];
    private bool bossBattle;
    private int playerIdx;
    private int rage_turn;

    /// <summary>Computes the next strike.</summary>
    /// <param name="needPlayerIdx">Index of the attacker; -1 for the fighter whose turn it is.</param>
    public StrikeResult Strike(int needPlayerIdx = -1)
    {
        if (turns == 0)
            PrepareFirstStrike();
        if (needPlayerIdx >= 0)
            playerIdx = needPlayerIdx;
        var (attacker, defender) = (sides[playerIdx], sides[1 - playerIdx]);
        attacker.Strikes++;
        var result = new StrikeResult { Fighter = playerIdx, Skill = attacker.GetNextSkill() };

        var damage = ComputeDamage(attacker, defender, ref result);
        damage = AfterDodgeAndBlock(damage, attacker, defender, ref result);
        damage = AfterResistance(damage, result.Skill, defender);
        if (attacker.UseDebuffTurn(Ice) && damage > 0)
            damage += PercentOf(damage, Effect(debuffs.ice));

        if (damage > 0 && !IsImmortal(defender))
            ApplyDamage(damage, attacker, defender, ref result);
        if (defender.Health > 0 && !IsImmortal(attacker))
            ApplyFireAndPoison(attacker, ref result);
        Regenerate(attacker, ref result);
        if (bossBattle && defender.HasBuff("debuff_hp"))
        {
            result.DebuffHp = PercentOf(attacker.Fighter.Health, defender.Fighter.Buffs["debuff_hp"]);
            attacker.Health += result.DebuffHp;
        }
        PassTurn(attacker, ref result);
        return result;
    }

    private void PrepareFirstStrike()
    {
        rage_turn = settings.batt_ragemode_turn;
        if (!bossBattle)
            return;
        if (sides[OPPONENT_IDX].HasBuff("rage_at_start"))
            rage_turn = 1;
        if (sides[OPPONENT_IDX].HasBuff("boss_attack_first"))
            playerIdx = 1 - playerIdx;
    }

    private int ComputeDamage(FighterState attacker, FighterState defender, ref StrikeResult result)
    {
        var damage = PercentOf(result.Skill.Percent, attacker.Fighter.Attack);
        if (IsCritical(attacker, defender))
        {
            var increase = (int)attacker.Fighter.Stats.crit_damage;
            if (attacker.Fighter.Amps.ContainsKey("damage_first_crit") && ++attacker.Crits == 1)
                increase += (int)attacker.PowerValue("damage_first_crit");
            if (increase > 0)
            {
                damage += PercentOf(damage, increase);
                result.Crit = true;
            }
        }

        if (bossBattle)
            damage += PercentOf(attacker.Fighter.Buffs.GetValueOrDefault(result.Skill.DamageBuff), damage);
        damage += PercentOf(attacker.PowerValue(result.Skill.DamagePower), damage);
        damage += PercentOf(attacker.Fighter.Health, attacker.PowerValue("damage_from_health"));
        if (attacker.Strikes % 5 == 0)
            attacker.DamageIncrease += (int)attacker.PowerValue("damage_turn_5");
        if (attacker.DamageIncrease > 0)
            damage += PercentOf(damage, attacker.DamageIncrease);

        if (turns < rage_turn - 1)
            return damage;
        rage += settings.batt_ragemode_hitstep;
        damage += PercentOf(damage, rage);
        return damage - PercentOf(defender.PowerValue("rage_damage_reduction"), damage);
    }

    private bool IsCritical(FighterState attacker, FighterState defender)
    {
        var critical = Roll(attacker.Fighter.Stats.crit_chance);
        if (!bossBattle)
            return critical;

        if (turns < 2 && attacker.HasBuff("crit_first_turn"))
            critical = true;
        if (defender.HasBuff("crit_restricted"))
            critical = false;
        return critical || (attacker.Strikes % 2 == 0 && attacker.HasBuff("crit_even"));
    }

    /// <summary>Damage after dodging and blocking. Strikes triggered by a rune can't be avoided.</summary>
    private int AfterDodgeAndBlock(int damage, FighterState attacker, FighterState defender, ref StrikeResult result)
    {
        var injury = defender.UseDebuffTurn(Physic) ? Effect(debuffs.physic) : 0;
        var shock = defender.UseDebuffTurn(Electric) ? Effect(debuffs.electric) : 0;
        var stats = defender.Fighter.Stats;

        var dodges = Roll(shock + injury + (int)stats.dodge);
        if (bossBattle)
        {
            var isFirstMiss = turns < 2 && defender.HasBuff("rival_first_miss");
            dodges = (dodges || isFirstMiss) && !attacker.HasBuff("dodge_restrict");
        }
        if (dodges && attacker.Rune == null)
        {
            attacker.DamageIncrease += (int)attacker.PowerValue("damage_add_on_dodge");
            result.Dodge = true;
            result.Crit = false;
            return 0;
        }

        var blocks = Roll((int)stats.block + injury);
        if (bossBattle)
        {
            var isBlockedAnyway = attacker.Strikes % 2 == 0 && defender.HasBuff("block_even");
            blocks = (blocks && !attacker.HasBuff("block_restrict")) || isBlockedAnyway;
        }
        if (!blocks || attacker.Rune != null)
            return damage;
        result.Block = true;
        return damage - PercentOf(damage, RandomShare());
    }

    private int AfterResistance(int damage, FighterSkill skill, FighterState defender)
    {
        var resist = skill.Element < 0 ? 0 : defender.Fighter.Resist[skill.Element];
        if (resist > 0 && defender.HasDebuff(Poison))
            resist += Effect(debuffs.poison, 1);
        return resist > 0 ? damage - PercentOf(damage, resist) : damage;
    }

    /// <summary>Some bosses take no damage while rage lasts.</summary>
    private bool IsImmortal(FighterState side) => bossBattle && isRage && side.HasBuff("immortality_in_rage");

    private bool Roll(float chance) => Misc.isVarChance((int)chance, random);

    /// <summary>Random percentage of a hit that is blocked, reflected or drained.</summary>
    private int RandomShare() => random.Next(25, 51);

    private static int Effect(int[] values, int index = 0) => index < values.Length ? values[index] : 0;

    private static int PercentOf(float value, float percent) =>
        (int)Math.Round((double)(value * percent / 100), MidpointRounding.AwayFromZero);
}
