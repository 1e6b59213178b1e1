namespace Rules;

public class RarityFloatData
{
    public float common;
    public float uncommon;
    public float rare;
    public float epic;
    public float legendary;
    public float alien;
}

public class RarityIntData
{
    public int common = 1;
    public int uncommon = 1;
    public int rare = 1;
    public int epic = 1;
    public int legendary = 1;
    public int alien = 3;
}
