namespace Game.Hero;

/// <summary>What a hero wears, as asset keys: [0] the thing itself, [1] the magic effect of a weapon.</summary>
public class SlotsData
{
    public List<string>? weapon;
    public List<string>? weapon2;
    public List<string>? helmet;
    public List<string>? gloves;
    public List<string>? pants;
    public List<string>? shield;
    public List<string>? shoulders;
    public List<string>? chest;
    public List<string>? boots;
    public List<string>? pet;
}
