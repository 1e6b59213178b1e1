namespace Game.Progression;

/// <summary>Answer of turning a gem into dust.</summary>
public class GemDiffuseData
{
    public int dust_add;
    public bool done;
    public int id;
}
