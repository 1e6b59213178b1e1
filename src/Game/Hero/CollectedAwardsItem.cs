namespace Game.Hero;

/// <summary>One reward, as answers list them and as the reveal screen shows them.</summary>
public class CollectedAwardsItem
{
    public string type = "";

    /// <summary>JSON of a detail record, for the kinds that need one.</summary>
    public string data = "";

    /// <summary>The amount, or the key of the thing won.</summary>
    public string value = "";

    public bool gift;
    public object? screenData;
}
