namespace Rules;

/// <summary>"gems.json": gems, scrolls and the mine.</summary>
public class SettingsGems
{
    /// <summary>Value of a gem in percent; the index is its level.</summary>
    public float[] gems_vars_common = [];
    public float[] gems_vars_uncommon = [];
    public float[] gems_vars_rare = [];
    public float[] gems_vars_epic = [];
    public float[] gems_vars_legendary = [];
    public float[] gems_vars_alien = [];
    public GemsUnbindPrice gems_unbind_price = new();
    public GemsDiffuseToDust gems_diffuse_to_dust = new();
    /// <summary>In minutes.</summary>
    public int mine_battle_time;
    public List<SettingsMineBonus> mine_bonuses = [];

    /// <summary>Seconds for which a dropped bonus can be picked up.</summary>
    public int mine_bonus_idle;

    public float mine_bots_spawn_on_start_delay;
    public float mine_bots_spawn_after_die_delay;
    public int mine_levels_count;
    public int[] mine_bots_per_level = [0, 0, 0];
    public int mine_bots_in_screen;
    public SettingsOffsetData[] mine_bots_position_offset = [];

    /// <summary>Seconds between two hits of the hero. This is also their damage, as each hit point takes a second.</summary>
    public float mine_gorvin_attack_delay;

    public float mine_gorvin_attack_rage_delay;
    public float mine_bot_attack_delay;
    public float mine_hit_player_delay;
    public int mine_hit_player_attack;
    public int mine_damage_on_screen_koef;
    public float mine_gorvin_attack_rage_animation_speed = 1;
    /// <summary>Percent of the battle's time for each boss [0] and for the last boss [1].</summary>
    public int[] mine_time_to_boss_hp = [0, 0];
    /// <summary>Skins of the bots in each level, joined by ",".</summary>
    public string[] mine_bots_pools = [];
    public string[] mine_bosses_pools = [];
    public int gems_speedup_min_per_ruby;
    public int gems_create_minutes;
    public int gems_max_level;
    /// <summary>
    /// Price in dust: [0] to create a gem or merge two into this rarity, [level + 1] to upgrade it from that level.
    /// </summary>
    public string[] gems_jewelry_price_dust_common = [];
    public string[] gems_jewelry_price_dust_uncommon = [];
    public string[] gems_jewelry_price_dust_rare = [];
    public string[] gems_jewelry_price_dust_epic = [];
    public string[] gems_jewelry_price_dust_legendary = [];
    public string[] gems_jewelry_price_dust_alien = [];
    public string[] gems_jewelry_price_coins_common = [];
    public string[] gems_jewelry_price_coins_uncommon = [];
    public string[] gems_jewelry_price_coins_rare = [];
    public string[] gems_jewelry_price_coins_epic = [];
    public string[] gems_jewelry_price_coins_legendary = [];
    public string[] gems_jewelry_price_coins_alien = [];
    public GemMergeChance gems_merge_base_chances = new();
    public GemMergeChance gems_merge_scroll_chances = new();
    public GemMergeChance gems_scrolls_price = new();

    /// <summary>Levels that both gems lose if merging them fails.</summary>
    public int gems_merge_fail_levels = 2;

    public MineKeysRewards mine_keys_rewards = new();
    public MineKeysPrice mine_keys_price = new();
    public MineFinAwards mine_fin_awards = new();
    public List<MineRotationAward> mine_rotation_awards = [];
    public GemsItemMaxSockets gems_item_max_sockets = new();

    public int GetMergeBaseChance(string rarity) => gems_merge_base_chances.GetValue<int>(rarity);

    public int GetMergeScrollChance(string rarity) => gems_merge_scroll_chances.GetValue<int>(rarity);

    public int GetScrollPrice(string rarity) => gems_scrolls_price.GetValue<int>(rarity);

    /// <summary>Price to remove a gem of this rarity from its socket: "coins" or "ruby", and the amount.</summary>
    public string[] GetUnbindPrice(string rarity) => gems_unbind_price.GetValue<string[]>(rarity) ?? [];

    public int GetDust(string rarity) => gems_diffuse_to_dust.GetValue<int>(rarity);

    public float GetSkillPercent(GemItemData gem) => this.GetValue<float[]>("gems_vars_" + gem.rarity)![gem.level];

    public MineRotationAward? GetRotationAward(int idx) => mine_rotation_awards.Find(award => award.idx == idx);
}

/// <summary>Values by rarity. Alien gems can't be merged.</summary>
public class GemMergeChance
{
    public int common;
    public int uncommon;
    public int rare;
    public int epic;
    public int legendary;
}

/// <summary>Dust for recycling a gem.</summary>
public class GemsDiffuseToDust
{
    public int common;
    public int uncommon;
    public int rare;
    public int epic;
    public int legendary;
    public int alien;
}

/// <summary>Number of gem sockets of an item.</summary>
public class GemsItemMaxSockets
{
    public int common;
    public int uncommon;
    public int rare;
    public int epic;
    public int legendary;
    public int alien;

    public int GetCount(string rarity) => this.GetValue<int>(rarity);
}

/// <summary>Price to remove a gem from its socket: a resource and an amount.</summary>
public class GemsUnbindPrice
{
    public string[] common = [];
    public string[] uncommon = [];
    public string[] rare = [];
    public string[] epic = [];
    public string[] legendary = [];
    public string[] alien = [];
}
