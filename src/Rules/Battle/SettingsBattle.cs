namespace Rules;

/// <summary>"battle.json": flying bonuses, player actions, second life, rage, speeds and cameras.</summary>
public class SettingsBattle
{
    public SettingsBattleBonus batt_interractive_bonus_coins = new();
    public SettingsBattleBonus batt_interractive_bonus_ruby = new();
    public SettingsBattleBonus batt_interractive_bonus_energy = new();
    public SettingsBattleBonus batt_interractive_bonus_lightning = new();
    public SettingsBattleBonus batt_interractive_bonus_healing = new();
    public int batt_interractive_bonus_start_delay;
    public int batt_interractive_bonus_delay;
    public float batt_interractive_bonus_speed = 1;
    public int batt_player_action_init_cells;
    public float[] batt_player_action_charge_times = [0, 0, 0];
    public SettingsActionValues batt_player_actions_values = new();
    public string[] batt_player_action_display_values = ["", "", ""];
    public int batt_player_action_crit_dec;
    public int batt_resurrect_chance;
    /// <summary>
    /// Chance that the player finds the hidden second life, as "fights:percent" by rising number of interactive fights.
    /// </summary>
    public string[] batt_resurrect_guess_chance = [];
    public int batt_resurrect_prcnt;
    public string[] batt_resurrect_price = ["", ""];
    public int batt_ragemode_turn;
    public int batt_ragemode_hitstep;
    public bool batt_player_action_buttons;
    public SettingsBattleSpeedItem batt_character_walk_speed = new();
    public SettingsBattleSpeedItem batt_character_stop_inertion_koef = new();
    public SettingsBattleSpeedItem batt_character_walk_animation_speed = new();
    public SettingsBattleSpeedItem batt_character_hit_animation_speed = new();
    public SettingsBattleSpeedItem batt_character_damage_animation_speed = new();
    public SettingsBattleSpeedItem batt_character_fall_animation_speed = new();
    public SettingsBattleSpeedItem batt_fast_animation_speed = new();
    public SettingsBattleSpeedItem batt_slow_animation_speed = new();
    public SettingsBattleSpeedItem batt_show_final_popup_delay = new();
    public float batt_avatar_camera_zoom = 1.2f;
    public float batt_camera_zoom_init = 7;
    public float batt_camera_zoom_max = 7;
    public float batt_camera_zoom_min = 6;
    public float batt_camera_zoom_speed = 0.3f;
}

/// <summary>Value of a flying bonus, and how many appear at once.</summary>
public class SettingsBattleBonus
{
    public int value_from;
    public int value_to;
    public int stack_from;
    public int stack_to;
}

/// <summary>Effect of a player action with one, two and three charged cells.</summary>
public class SettingsActionValues
{
    public float[] healing = [0, 0, 0];
    public float[] lightning = [0, 0, 0];
    public float[] bomb = [0, 0, 0];
}

/// <summary>A speed in "normal" and in "interactive" fights.</summary>
public class SettingsBattleSpeedItem
{
    public float normal = 1;
    public float interactive = 1;

    public float getValue(string mode) => mode switch
    {
        "normal" => normal,
        "interactive" => interactive,
        _ => throw new ArgumentException($"\"{mode}\" is not a battle mode."),
    };
}

/// <summary>"batt_debuffs.json": effects of each element's debuff in percent. Poison has a second one, on resistances.</summary>
public class SettingsBattleDebuffs
{
    public int batt_debuff_turns_cnt;
    public int[] fire = [];
    public int[] poison = [];
    public int[] electric = [];
    public int[] ice = [];
    public int[] physic = [];
}
