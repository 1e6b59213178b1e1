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
    private Side[] sides = [];
    private bool bossBattle;
    private int playerIdx;
    private int rage_turn;

    /// <summary>Computes the next strike.</summary>
    /// <param name="needPlayerIdx">Index of the attacker; -1 for the fighter whose turn it is.</param>
    public Blow Strike(int needPlayerIdx = -1)
    {
        if (turns == 0)
            SetFirst();
        if (needPlayerIdx >= 0)
            playerIdx = needPlayerIdx;
        var (own, other) = (sides[playerIdx], sides[1 - playerIdx]);
        own.Hits++;
        var blow = new Blow { Fighter = playerIdx, Skill = own.TakeSkill() };
        var damage = Resisted(Avoided(Damage(own, other, ref blow), own, other, ref blow), blow.Skill, other);
        if (own.Endure(Ice) && damage > 0)
            damage += Percent(damage, Effect(debuffs.ice));
        if (damage > 0 && !IsImmortal(other))
            Land(damage, own, other, ref blow);
        if (other.Health > 0 && !IsImmortal(own))
            Burn(own, ref blow);
        Heal(own, ref blow);
        if (bossBattle && other.Has("debuff_hp"))
            own.Health += blow.DebuffHp = Percent(own.Fighter.Health, other.Fighter.Buffs["debuff_hp"]);
        PassTurn(own, ref blow);
        return blow;
    }

    private void SetFirst()
    {
        rage_turn = settings.batt_ragemode_turn;
        if (!bossBattle)
            return;
        if (sides[OPPONENT_IDX].Has("rage_at_start"))
            rage_turn = 1;
        if (sides[OPPONENT_IDX].Has("boss_attack_first"))
            playerIdx = 1 - playerIdx;
    }

    private int Damage(Side own, Side other, ref Blow blow)
    {
        var damage = Percent(blow.Skill.Percent, own.Fighter.Attack);
        if (IsCritical(own, other))
        {
            var more = (int)own.Fighter.Stats.crit_damage;
            if (own.Fighter.Amps.ContainsKey("damage_first_crit") && ++own.Crits == 1)
                more += (int)own.Amp("damage_first_crit");
            if (more > 0)
            {
                damage += Percent(damage, more);
                blow.Crit = true;
            }
        }
        if (bossBattle)
            damage += Percent(own.Fighter.Buffs.GetValueOrDefault(blow.Skill.DamageBuff), damage);
        damage += Percent(own.Amp(blow.Skill.DamageAmp), damage);
        damage += Percent(own.Fighter.Health, own.Amp("damage_from_health"));
        if (own.Hits % 5 == 0)
            own.DamageAdded += (int)own.Amp("damage_turn_5");
        if (own.DamageAdded > 0)
            damage += Percent(damage, own.DamageAdded);
        if (turns < rage_turn - 1)
            return damage;
        rage += settings.batt_ragemode_hitstep;
        damage += Percent(damage, rage);
        return damage - Percent(other.Amp("rage_damage_reduction"), damage);
    }

    private bool IsCritical(Side own, Side other)
    {
        var critical = Roll(own.Fighter.Stats.crit_chance);
        if (!bossBattle)
            return critical;
        return ((critical || (turns < 2 && own.Has("crit_first_turn"))) && !other.Has("crit_restricted"))
            || (own.Hits % 2 == 0 && own.Has("crit_even"));
    }

    /// <summary>Damage after dodging and blocking. Strikes triggered by a rune can't be avoided.</summary>
    private int Avoided(int damage, Side own, Side other, ref Blow blow)
    {
        var hurt = other.Endure(Physic) ? Effect(debuffs.physic) : 0;
        var shocked = other.Endure(Electric) ? Effect(debuffs.electric) : 0;
        var stats = other.Fighter.Stats;

        var dodges = Roll(shocked + hurt + (int)stats.dodge) || (bossBattle && turns < 2 && other.Has("rival_first_miss"));
        if (dodges && own.Rune == null && !(bossBattle && own.Has("dodge_restrict")))
        {
            own.DamageAdded += (int)own.Amp("damage_add_on_dodge");
            (blow.Dodge, blow.Crit) = (true, false);
            return 0;
        }

        var blocks = Roll((int)stats.block + hurt);
        if (bossBattle)
            blocks = (blocks && !own.Has("block_restrict")) || (own.Hits % 2 == 0 && other.Has("block_even"));
        if (!blocks || own.Rune != null)
            return damage;
        blow.Block = true;
        return damage - Percent(damage, Share());
    }

    private int Resisted(int damage, FighterSkill skill, Side other)
    {
        var resist = skill.Element < 0 ? 0 : other.Fighter.Resist[skill.Element];
        if (resist > 0 && other.Suffers(Poison))
            resist += Effect(debuffs.poison, 1);
        return resist > 0 ? damage - Percent(damage, resist) : damage;
    }

    /// <summary>Some bosses take no damage while rage lasts.</summary>
    private bool IsImmortal(Side side) => bossBattle && isRage && side.Has("immortality_in_rage");

    private bool Roll(float chance) => Misc.isVarChance((int)chance, random);

    /// <summary>Random percentage of a hit that is blocked, reflected or drained.</summary>
    private int Share() => random.Next(25, 51);

    private static int Effect(int[] values, int place = 0) => place < values.Length ? values[place] : 0;

    private static int Percent(float value, float percent) =>
        (int)Math.Round((double)(value * percent / 100), MidpointRounding.AwayFromZero);
}
