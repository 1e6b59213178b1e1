namespace Game.Hero;

/// <summary>What a hero fights with, and what it wears, for drawing.</summary>
public class CharacterParamsData
{
    public CharacterBaseVars base_vars = new();
    public CharacterExtVars ext_vars = new();
    public SlotsData? slots;
}

public class CharacterBaseVars
{
    public float attack = 1;
    public float health = 1;
}
