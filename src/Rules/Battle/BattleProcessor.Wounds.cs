namespace Rules;

/// <summary>Effects of a strike, and the choice of the next attacker.</summary>
public sealed partial class BattleProcessor
{
    private void Land(int damage, Side own, Side other, ref Blow blow)
    {
        var (skill, stats) = (blow.Skill, own.Fighter.Stats);
        blow.Damage = damage;
        other.Health -= damage;
        if (Roll(stats.debuff) && !Roll(other.Amp("anti_debuff")))
        {
            blow.DebuffTurns = debuffs.batt_debuff_turns_cnt * (bossBattle && own.Has("debuff_double_time") ? 2 : 1);
            other.Lay(skill.Element, blow.DebuffTurns.Value);
        }
        if (other.Health > 0 && Roll(other.Fighter.Stats.reflect) && !IsImmortal(own))
        {
            blow.Reflect = true;
            blow.Reflected = Percent(damage, Share());
            own.Health -= blow.Reflected;
        }
        Draw(damage, own, ref blow);
    }

    private void Draw(int damage, Side own, ref Blow blow)
    {
        var vampire = Roll(own.Fighter.Stats.vampire);
        if (bossBattle && own.Has(blow.Skill.HealthBuff))
            blow.Drawn = Percent(damage, AppSettings.bossBattle.boss_buffs.GetValue<int>(blow.Skill.HealthBuff));
        var bat = own.PetHits && own.Rune?.Strike == null && own.Fighter.Pet!.Key == "pet_vampire";
        if (vampire || bat)
        {
            var share = Share();
            var drawn = Percent(damage, bat ? 100 : share);
            blow.Vampire = true;
            blow.Drawn += bossBattle && own.Has("vampire_double") ? drawn * 2 : drawn;
        }
        if (blow.Drawn > 0)
            own.Heal(blow.Drawn);
    }

    private void Burn(Side own, ref Blow blow)
    {
        var fighter = own.Fighter;
        if (own.Endure(Fire))
        {
            var fire = Percent(fighter.Health, Effect(debuffs.fire));
            if (fighter.Resist[Fire] > 0)
                fire -= Percent(fighter.Resist[Fire], fire);
            own.Health += fire;
            blow.Fire = fire;
        }
        if (own.Endure(Poison))
        {
            var poison = Effect(debuffs.poison) * (int)fighter.Health / 100;
            var resist = fighter.Resist[Poison] + Effect(debuffs.poison, 1);
            if (resist > 0)
                poison -= Percent(resist, poison);
            own.Health += poison;
            blow.Poison = poison;
        }
    }

    private void Heal(Side own, ref Blow blow)
    {
        if (bossBattle && own.Has("auto_health") && ++own.HitsSinceHeal >= Effect(AppSettings.bossBattle.player_buffs.auto_health, 2))
        {
            own.HitsSinceHeal = 0;
            blow.AutoHealth = Percent(own.Fighter.Health, Effect(AppSettings.bossBattle.player_buffs.auto_health, 1));
            own.Heal(blow.AutoHealth);
        }
        if (isRage && own.Fighter.Amps.ContainsKey("rage_restore_health") && ++own.HitsInRage == 1)
        {
            blow.AutoHealth = Percent(own.Fighter.Health, own.Amp("rage_restore_health"));
            own.Heal(blow.AutoHealth);
        }
    }

    /// <summary>Passes the turn to the other fighter, unless a rune or the pet gives the attacker another strike.</summary>
    private void PassTurn(Side own, ref Blow blow)
    {
        var again = false;
        if (own.Rune != null)
            own.Rune = null;
        else if (!own.PetHits)
            foreach (var rune in own.Fighter.Runes)
                if (random.Next(1, 101) <= rune.Chance)
                {
                    own.Rune = blow.Rune = rune;
                    again = true;
                    break;
                }
        turns++;
        if (own.PetHits)
            own.PetHits = false;
        else if (own.Fighter.Pet is { Strikes: true } pet && own.Rune?.Strike == null && ++own.StepsSincePet >= pet.Pause)
        {
            own.StepsSincePet = 0;
            own.PetHits = again = true;
        }
        if (!again)
            playerIdx = 1 - playerIdx;
    }
}
