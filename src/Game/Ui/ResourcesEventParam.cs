namespace Game.Ui;

/// <summary>"onResourcesUpdate": a balance has changed.</summary>
public class ResourcesEventParam : ISimpleEventParam
{
    public string resType = "";

    /// <summary>The new balance.</summary>
    public int value;

    public int addValue;
}
