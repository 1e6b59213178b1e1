namespace Game.Social;

/// <summary>"social2.json": friends, their invitations and energy gifts.</summary>
public class SettingsSocial2
{
    public List<SettingsSocial2AwardItem> social2_invitations_awards = [];
    public int social2_energy_slots;
    public int social2_energy_sent_limit;
    public int social2_energy_collect_cnt;
    public int social2_chest_count;
}

public class SettingsSocial2AwardItem
{
    public string key = "";
    public string type = "";
    public string value = "";
}
