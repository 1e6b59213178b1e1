namespace Rules;

/// <summary>Speeds of walking and of animations in a fight, for its mode.</summary>
public static partial class Const
{
    public static float CHARACTER_WALK_SPEED { get; private set; } = 6.7f;
    public static float CHARACTER_STOP_INERTION_KOEF { get; private set; } = 0.1f;
    public static float CHARACTER_WALK_ANIMATION_SPEED { get; private set; } = 1.1f;
    public static float CHARACTER_HIT_ANIMATION_SPEED { get; private set; } = 1;
    public static float CHARACTER_DAMAGE_ANIMATION_SPEED { get; private set; } = 1;
    public static float CHARACTER_FALL_ANIMATION_SPEED { get; private set; } = 1;
    public static float FAST_ANIMATION_SPEED { get; private set; } = 3;
    public static float SLOW_ANIMATION_SPEED { get; private set; } = 0.65f;
    public static float SHOW_FINAL_DELAY { get; private set; } = 1;

    /// <summary>Reads the speeds from the configuration.</summary>
    /// <param name="battleType">"normal" or "interactive".</param>
    public static void updateBattleValues(string battleType)
    {
        var battle = AppSettings.battle;
        CHARACTER_WALK_SPEED = battle.batt_character_walk_speed.getValue(battleType);
        CHARACTER_STOP_INERTION_KOEF = battle.batt_character_stop_inertion_koef.getValue(battleType);
        CHARACTER_WALK_ANIMATION_SPEED = battle.batt_character_walk_animation_speed.getValue(battleType);
        CHARACTER_HIT_ANIMATION_SPEED = battle.batt_character_hit_animation_speed.getValue(battleType);
        CHARACTER_DAMAGE_ANIMATION_SPEED = battle.batt_character_damage_animation_speed.getValue(battleType);
        CHARACTER_FALL_ANIMATION_SPEED = battle.batt_character_fall_animation_speed.getValue(battleType);
        FAST_ANIMATION_SPEED = battle.batt_fast_animation_speed.getValue(battleType);
        SLOW_ANIMATION_SPEED = battle.batt_slow_animation_speed.getValue(battleType);
        SHOW_FINAL_DELAY = battle.batt_show_final_popup_delay.getValue(battleType);
    }
}
