namespace Game.Social;

/// <summary>A reward of the season; award cards and resource lists use the same row.</summary>
public class SettingsTournament2AwardItem
{
    public string key = "";
    public string type = "";
    public string value = "";
    public int count;
}
