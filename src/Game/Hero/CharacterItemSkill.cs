namespace Game.Hero;

public class CharacterItemSkill
{
    public string? key;
    public int prcnt;
    public string? effect;
    public bool isRune;
}
