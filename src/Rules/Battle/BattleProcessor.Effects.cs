namespace Rules;

/// <summary>Effects of a strike, and the choice of the next attacker.</summary>
public sealed partial class BattleProcessor
{
    private void ApplyDamage(int damage, FighterState attacker, FighterState defender, ref StrikeResult result)
    {
        var (skill, stats) = (result.Skill, attacker.Fighter.Stats);
        result.Damage = damage;
        defender.Health -= damage;
        if (Roll(stats.debuff) && !Roll(defender.PowerValue("anti_debuff")))
        {
            result.DebuffTurns = debuffs.batt_debuff_turns_cnt * (bossBattle && attacker.HasBuff("debuff_double_time") ? 2 : 1);
            defender.AddDebuff(skill.Element, result.DebuffTurns.Value);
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
        var vampire = Roll(attacker.Fighter.Stats.vampire);
        if (bossBattle && attacker.HasBuff(result.Skill.DrainBuff))
            result.DrainedHealth = PercentOf(damage, AppSettings.bossBattle.boss_buffs.GetValue<int>(result.Skill.DrainBuff));
        var isVampirePet = attacker.IsPetNext && attacker.Rune?.Skill == null && attacker.Fighter.Pet!.Key == "pet_vampire";
        if (vampire || isVampirePet)
        {
            // Also taken for the pet, since the order of random numbers is part of the rules.
            var share = RandomShare();
            var drained = PercentOf(damage, isVampirePet ? 100 : share);
            result.Vampire = true;
            result.DrainedHealth += bossBattle && attacker.HasBuff("vampire_double") ? drained * 2 : drained;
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
        if (bossBattle && attacker.HasBuff("auto_health") && ++attacker.StrikesSinceHeal >= Effect(AppSettings.bossBattle.player_buffs.auto_health, 2))
        {
            attacker.StrikesSinceHeal = 0;
            result.AutoHealth = PercentOf(attacker.Fighter.Health, Effect(AppSettings.bossBattle.player_buffs.auto_health, 1));
            attacker.Heal(result.AutoHealth);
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
        var strikesAgain = false;
        if (attacker.Rune != null)
            attacker.Rune = null;
        else if (!attacker.IsPetNext)
            foreach (var rune in attacker.Fighter.Runes)
                if (random.Next(1, 101) <= rune.Chance)
                {
                    attacker.Rune = result.Rune = rune;
                    strikesAgain = true;
                    break;
                }
        turns++;
        if (attacker.IsPetNext)
            attacker.IsPetNext = false;
        else if (attacker.Fighter.Pet is { CanStrike: true } pet && attacker.Rune?.Skill == null && ++attacker.StrikesSincePet >= pet.StrikesBetween)
        {
            attacker.StrikesSincePet = 0;
            attacker.IsPetNext = strikesAgain = true;
        }
        if (!strikesAgain)
            playerIdx = 1 - playerIdx;
    }
}
