namespace Game.Progression;

/// <summary>The change of one parts counter; an empty key changes nothing.</summary>
public class WorkshopPartData
{
    public string key = "";

    /// <summary>The new count, when <see cref="add"/> is 0.</summary>
    public int value;

    public int add;
}
