namespace Rules;

/// <summary>"lut.json": the value of items by level, slot, stars and rarity.</summary>
public class SettingsLutData
{
    public int min_level;
    public int max_level;
    public int attack_min;
    /// <summary>How many points of health are worth one of attack.</summary>
    public int ah_ratio;
    public int mxlevel_ratio;
    /// <summary>The levels that a full set of stars is worth.</summary>
    public float stars_lvl_koeff;
    public int max_stars;
    public SettingsAttackSlots attack_slots = new();
    public SettingsHealthSlots health_slots = new();
    public float[] skill_range = [];
    public float skill_step;
    public RarityIntData rarity_shift = new();
}

/// <summary>The share of each slot that gives attack, in percent.</summary>
public class SettingsAttackSlots
{
    public int weapon;
    public int gloves;
    public int shoulders;
    public int boots;
}

/// <summary>The share of each slot that gives health, in percent.</summary>
public class SettingsHealthSlots
{
    public int shield;
    public int chest;
    public int helmet;
    public int pants;
}
