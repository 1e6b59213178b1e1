namespace Game.Core;

/// <summary>One level of the experience curve.</summary>
public class ExpaData
{
    public int nextlev;
    public int growth;
    public int rival;
}
