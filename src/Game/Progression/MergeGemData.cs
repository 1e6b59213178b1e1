namespace Game.Progression;

/// <summary>Answer of merging two gems. On failure both lose levels.</summary>
public class MergeGemData
{
    public int coins = -1;
    public int dust = -1;
    public string merge = "";
    public GemItemData? gem;
    public ScrollMergeData? scroll;
    public int sub_level;
    public int idFirst;
    public int idSecond;
    public bool doNotShowScreen;

    public bool IsSucces => merge == "success";

    public bool IsFailed => merge == "failed";

    /// <summary>The gem that a successful merge used up.</summary>
    public int DeleteGemId => gem?.id == idFirst ? idSecond : idFirst;
}

/// <summary>The scroll used, by rarity, and how many of it are left.</summary>
public class ScrollMergeData
{
    public string key = "";
    public int value;
}
