namespace Rules;

/// <summary>"introdata_base.json" and its overlays: the steps of the tutorial guide.</summary>
public class SettingsGuideData
{
    public List<SettingsGuideItem> items = [];
}

/// <summary>One step of the tutorial guide.</summary>
public class SettingsGuideItem
{
    public int id;
    public int seq_id;
    public string type = "";

    /// <summary>The mood in which a dialog's character speaks.</summary>
    public string data = "";

    public string trigger = "";
    public string value = "";
    public int min_level;
    public int max_level;
    public string prefab = "";
    public string parent_popup = "";
    public string indicator = "";
    public int gun;
    public string skin = "";
    public string text_key = "";
    public string path = "";
    public string set_tab = "";
    public string pointer = "";
    public int next_seq_id;
    public int break_seq_id;
    public bool done;
    public string stat_state = "";
    public string stat_descr = "";
    public int stat_step_id;
    public string state = "on";
}

/// <summary>The answer to "main/get_intro".</summary>
public class GuideDoneData
{
    /// <summary>The ids of the finished sequences: "10,20,240". None in an answer that doesn't know them.</summary>
    public string? value;
}
