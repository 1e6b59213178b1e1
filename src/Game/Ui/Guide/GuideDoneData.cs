namespace Game.Ui.Guide;

/// <summary>The answer to "main/get_intro".</summary>
public class GuideDoneData
{
    /// <summary>The ids of the finished sequences: "10,20,240".</summary>
    public string value = "";
}
