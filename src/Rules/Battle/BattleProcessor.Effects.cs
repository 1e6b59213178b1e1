namespace Rules;

/// <summary>Effects of a strike, and the choice of the next attacker.</summary>
public sealed partial class BattleProcessor
{
    private void ApplyDamage(int damage, FighterState attacker, FighterState defender, ref StrikeResult result)
    {
        result.Damage = damage;
        defender.Health -= damage;

        if (Roll(attacker.Fighter.Stats.debuff) && !Roll(defender.PowerValue("anti_debuff")))
        {
            var lastsTwice = bossBattle && attacker.HasBuff("debuff_double_time");
            var debuffTurns = debuffs.batt_debuff_turns_cnt * (lastsTwice ? 2 : 1);
            result.DebuffTurns = debuffTurns;
            defender.AddDebuff(result.Skill.Element, debuffTurns);
        }

        if (defender.Health > 0 && Roll(defender.Fighter.Stats.reflect) && !IsImmortal(attacker))
        {
            result.Reflect = true;
            result.ReflectedDamage = PercentOf(damage, RandomShare());
            attacker.Health -= result.ReflectedDamage;
        }

        DrainHealth(damage, attacker, ref result);
    }

    private void DrainHealth(int damage, FighterState attacker, ref StrikeResult result)
    {
        var isVampire = Roll(attacker.Fighter.Stats.vampire);
        var drainBuff = result.Skill.DrainBuff;
        if (bossBattle && attacker.HasBuff(drainBuff))
            result.DrainedHealth = PercentOf(damage, AppSettings.bossBattle.boss_buffs.GetValue<int>(drainBuff));

        var isPetStrike = attacker.IsPetNext && attacker.Rune?.Skill == null;
        var isVampirePet = isPetStrike && attacker.Fighter.Pet!.Key == "pet_vampire";
        if (isVampire || isVampirePet)
        {
            // Also taken for the pet, since the order of random numbers is part of the rules.
            var share = RandomShare();
            var drained = PercentOf(damage, isVampirePet ? 100 : share);
            var drainsTwice = bossBattle && attacker.HasBuff("vampire_double");
            result.Vampire = true;
            result.DrainedHealth += drainsTwice ? drained * 2 : drained;
        }
        if (result.DrainedHealth > 0)
            attacker.Heal(result.DrainedHealth);
    }

    private void ApplyFireAndPoison(FighterState attacker, ref StrikeResult result)
    {
        var fighter = attacker.Fighter;
        if (attacker.UseDebuffTurn(Fire))
        {
            var fire = PercentOf(fighter.Health, Effect(debuffs.fire));
            if (fighter.Resist[Fire] > 0)
                fire -= PercentOf(fighter.Resist[Fire], fire);
            attacker.Health += fire;
            result.FireChange = fire;
        }
        if (attacker.UseDebuffTurn(Poison))
        {
            var poison = Effect(debuffs.poison) * (int)fighter.Health / 100;
            var resist = fighter.Resist[Poison] + Effect(debuffs.poison, 1);
            if (resist > 0)
                poison -= PercentOf(resist, poison);
            attacker.Health += poison;
            result.PoisonChange = poison;
        }
    }

    private void Regenerate(FighterState attacker, ref StrikeResult result)
    {
        if (bossBattle && attacker.HasBuff("auto_health"))
        {
            var buff = AppSettings.bossBattle.player_buffs.auto_health;
            var (percent, strikesBetween) = (Effect(buff, 1), Effect(buff, 2));
            attacker.StrikesSinceHeal++;
            if (attacker.StrikesSinceHeal >= strikesBetween)
            {
                attacker.StrikesSinceHeal = 0;
                result.AutoHealth = PercentOf(attacker.Fighter.Health, percent);
                attacker.Heal(result.AutoHealth);
            }
        }

        if (isRage && attacker.Fighter.Amps.ContainsKey("rage_restore_health") && ++attacker.StrikesInRage == 1)
        {
            result.AutoHealth = PercentOf(attacker.Fighter.Health, attacker.PowerValue("rage_restore_health"));
            attacker.Heal(result.AutoHealth);
        }
    }

    /// <summary>Passes the turn to the other fighter, unless a rune or the pet gives the attacker another strike.</summary>
    private void PassTurn(FighterState attacker, ref StrikeResult result)
    {
        // Only usual strikes can trigger a rune: not those of the pet, and none that a rune has given.
        var canTriggerRune = attacker.Rune == null && !attacker.IsPetNext;
        attacker.Rune = canTriggerRune ? TriggerRune(attacker.Fighter.Runes) : null;
        result.Rune = attacker.Rune;
        turns++;

        if (attacker.IsPetNext)
        {
            attacker.IsPetNext = false;
        }
        else if (attacker.Fighter.Pet is { CanStrike: true } pet && attacker.Rune?.Skill == null)
        {
            attacker.StrikesSincePet++;
            attacker.IsPetNext = attacker.StrikesSincePet >= pet.StrikesBetween;
            if (attacker.IsPetNext)
                attacker.StrikesSincePet = 0;
        }

        var strikesAgain = attacker.Rune != null || attacker.IsPetNext;
        if (!strikesAgain)
            playerIdx = 1 - playerIdx;
    }

    /// <summary>Tries the runes in their order.</summary>
    /// <returns>Null if none is triggered.</returns>
    private FighterRune? TriggerRune(FighterRune[] runes)
    {
        foreach (var rune in runes)
            if (random.Next(1, 101) <= rune.Chance)
                return rune;
        return null;
    }
}
