namespace Rules;

public sealed partial class BattleProcessor
{
    /// <summary>How a fighter stands in the middle of a fight.</summary>
    private sealed class Side
    {
        private readonly FighterSkill[] skills;
        private readonly int[] debuffs = new int[Loot.Elements.Length];
        private int nextSkill;

        public Side(Fighter fighter, Random random)
        {
            (Fighter, Health, skills) = (fighter, (int)fighter.Health, [.. fighter.Skills]);
            for (var i = 0; i < skills.Length; i++)
            {
                var j = random.Next(skills.Length);
                (skills[i], skills[j]) = (skills[j], skills[i]);
            }
        }

        public Fighter Fighter { get; }

        /// <summary>Only tells whether he still stands when something is to come back from him, and how much healing he can take.</summary>
        public int Health { get; set; }

        /// <summary>His strikes, the present one too.</summary>
        public int Hits { get; set; }

        /// <summary>Percent by which he has come to strike harder.</summary>
        public int DamageAdded { get; set; }

        public int HitsSinceHeal { get; set; }
        public int StepsSincePet { get; set; }
        public int Crits { get; set; }
        public int HitsInRage { get; set; }

        /// <summary>The next strike is his pet's.</summary>
        public bool PetHits { get; set; }

        /// <summary>What has fired after his last strike and makes the next one.</summary>
        public FighterRune? Rune { get; set; }

        public FighterSkill TakeSkill()
        {
            if (Rune?.Strike is { } strike)
                return strike;
            if (PetHits)
                return Fighter.Pet!.Skill;
            var skill = skills[nextSkill];
            nextSkill = (nextSkill + 1) % skills.Length;
            return skill;
        }

        public float Amp(string name) => Fighter.Amps.GetValueOrDefault(name);

        public bool Has(string buff) => Fighter.Buffs.ContainsKey(buff);

        public void Lay(int element, int turns)
        {
            if (element >= 0)
                debuffs[element] = turns;
        }

        public bool Suffers(int element) => debuffs[element] > 0;

        /// <summary>Whether he suffers from it; if so, one turn less from now on.</summary>
        public bool Endure(int element) => debuffs[element] > 0 && debuffs[element]-- > 0;

        public void Heal(int health) => Health = Math.Min(Health + health, (int)Fighter.Health);
    }
}
