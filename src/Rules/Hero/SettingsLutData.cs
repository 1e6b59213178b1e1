namespace Rules;

/// <summary>"lut.json": values of items by level, slot, stars and rarity.</summary>
public class SettingsLutData
{
    public int min_level;
    public int max_level;

    /// <summary>Attack of all items together at the lowest level, without stars.</summary>
    public int attack_min;

    /// <summary>Health points that equal one point of attack.</summary>
    public int ah_ratio;

    /// <summary>Factor between the values at the highest and at the lowest level.</summary>
    public int mxlevel_ratio;

    /// <summary>Item levels that all stars together are worth.</summary>
    public float stars_lvl_koeff;
    public int max_stars;
    public SettingsAttackSlots attack_slots = new();
    public SettingsHealthSlots health_slots = new();

    /// <summary>
    /// Percentages of damage from which a skill counts as one level higher, and fifths of the progress bar that each level fills.
    /// </summary>
    public float[] skill_range = [];
    public float skill_step;

    public RarityIntData rarity_shift = new();
}

/// <summary>Share of each slot in a hero's attack, in percent.</summary>
public class SettingsAttackSlots
{
    public int weapon;
    public int gloves;
    public int shoulders;
    public int boots;
}

/// <summary>Share of each slot in a hero's health, in percent.</summary>
public class SettingsHealthSlots
{
    public int shield;
    public int chest;
    public int helmet;
    public int pants;
}
