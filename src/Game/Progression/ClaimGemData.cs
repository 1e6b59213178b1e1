namespace Game.Progression;

public class ClaimGemData
{
    public string state = "";
    public string gem_keyword = "";
    public GemItemData? gem;
    public bool doNotShowScreen;

    public bool isDone => state == "idle" && gem != null;
}
