namespace Game.Modes;

/// <summary>"quests.json": the daily quests.</summary>
public class QuestsList
{
    public List<QuestItem> items = [];
}

/// <summary>A daily quest: its target and what it brings.</summary>
public class QuestItem
{
    public int id;
    public string keyword = "";
    public int level;
    public int limit;
    public int coins;
    public int ruby;
    public int energy;
    public int scrolls;
}
