namespace Game.Social;

/// <summary>"clans.json": the clans.</summary>
public class SettingsClans
{
    public int clan_creation_price;
    public int[] clan_min_level_range = [0, 0];
    /// <summary>[1] signs and [2] patterns of clan icons.</summary>
    public int[] clan_icon_parts = [0, 0, 0];
    public int clan_snd_enrg_value;
    public int clan_req_enrg_max;
    /// <summary>In hours.</summary>
    public int clan_req_enrg_interval;
    public int clan_snd_enrg_coins;
    public int clan_chat_max_msgs;
    public bool clan_is_visible = true;
}
