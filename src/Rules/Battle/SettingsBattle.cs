namespace Rules;

/// <summary>"battle.json": flying bonuses, player actions, second life, rage, speeds and cameras.</summary>
public class SettingsBattle
{
    public SettingsBattleBonus batt_interractive_bonus_coins = new();
    public SettingsBattleBonus batt_interractive_bonus_ruby = new();
    public SettingsBattleBonus batt_interractive_bonus_energy = new();
    public SettingsBattleBonus batt_interractive_bonus_lightning = new();
    public SettingsBattleBonus batt_interractive_bonus_healing = new();

    /// <summary>Seconds until the first flying bonus of a fight, and between two of them.</summary>
    public int batt_interractive_bonus_start_delay;
    public int batt_interractive_bonus_delay;

    /// <summary>Seconds that a bonus's flight takes in addition to two.</summary>
    public float batt_interractive_bonus_speed = 1;

    /// <summary>Cells that are charged at the start of a fight, and seconds that each cell takes to charge.</summary>
    public int batt_player_action_init_cells;
    public float[] batt_player_action_charge_times = [0, 0, 0];

    public SettingsActionValues batt_player_actions_values = new();
    public string[] batt_player_action_display_values = ["", "", ""];

    /// <summary>Charged cells that a critical hit on the hero costs.</summary>
    public int batt_player_action_crit_dec;

    /// <summary>Chance in percent that a defeated player is offered a second life.</summary>
    public int batt_resurrect_chance;

    /// <summary>Chance to find the hidden second life: "3:50" means 50 percent from the player's third guess on.</summary>
    public string[] batt_resurrect_guess_chance = [];

    /// <summary>Percent of the hero's health with which the second life starts.</summary>
    public int batt_resurrect_prcnt;

    public string[] batt_resurrect_price = ["", ""];

    /// <summary>
    /// Number of the strike with which rage begins, and percent that each strike from then on adds to all damage.
    /// </summary>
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
