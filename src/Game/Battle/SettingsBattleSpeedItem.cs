namespace Game.Battle;

/// <summary>A speed of battles that run by themselves and of interactive ones.</summary>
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
