namespace Game.Progression;

/// <summary>"amplifications.json": the lasting improvements of the hero's stats.</summary>
public class SettingsAmplifications
{
    public List<SettingsAmplificationsItem> items = [];
}

public class SettingsAmplificationsItem
{
    public int id;
    /// <summary>The stat it raises.</summary>
    public string keyword = "";
    public int max_lvl;
    public float[] values = [];
    public int[] price = [];
    public string chr = "";
    public int hidden;
}
