namespace Rules;

public sealed partial class BattleProcessor
{
    /// <summary>State of a fighter during a fight.</summary>
    private sealed class FighterState
    {
        private readonly FighterSkill[] skills;
        private readonly int[] debuffs = new int[Loot.Elements.Length];
        private int nextSkill;

        public FighterState(Fighter fighter, Random random)
        {
            Fighter = fighter;
            Health = (int)fighter.Health;
            skills = [.. fighter.Skills];
            for (var i = 0; i < skills.Length; i++)
            {
                var j = random.Next(skills.Length);
                (skills[i], skills[j]) = (skills[j], skills[i]);
            }
        }

        public Fighter Fighter { get; }

        /// <summary>
        /// Used only to decide on reflected damage and debuffs, and to limit healing. <see cref="BattleHealth"/> decides the
        /// fight.
        /// </summary>
        public int Health { get; set; }

        /// <summary>Number of strikes, including the current one.</summary>
        public int Strikes { get; set; }

        /// <summary>Percent by which powers have raised his damage during the fight.</summary>
        public int DamageIncrease { get; set; }

        public int StrikesSinceHeal { get; set; }
        public int StrikesSincePet { get; set; }
        public int Crits { get; set; }
        public int StrikesInRage { get; set; }

        /// <summary>The pet makes the next strike. Stays true until that strike ends.</summary>
        public bool IsPetNext { get; set; }

        /// <summary>
        /// Rune triggered by his last strike; null again after the next one. It makes the next strike or, as "rune_stun",
        /// prevents the opponent from avoiding it.
        /// </summary>
        public FighterRune? Rune { get; set; }

        public FighterSkill GetNextSkill()
        {
            if (Rune?.Skill is { } strike)
                return strike;
            if (IsPetNext)
                return Fighter.Pet!.Skill;
            var skill = skills[nextSkill];
            nextSkill = (nextSkill + 1) % skills.Length;
            return skill;
        }

        public float PowerValue(string name) => Fighter.Amps.GetValueOrDefault(name);

        public bool HasBuff(string buff) => Fighter.Buffs.ContainsKey(buff);

        public void AddDebuff(int element, int turns)
        {
            if (element >= 0)
                debuffs[element] = turns;
        }

        public bool HasDebuff(int element) => debuffs[element] > 0;

        /// <summary>True if the fighter has the debuff, which then lasts one turn less.</summary>
        public bool UseDebuffTurn(int element) => debuffs[element] > 0 && debuffs[element]-- > 0;

        public void Heal(int health) => Health = Math.Min(Health + health, (int)Fighter.Health);
    }
}
