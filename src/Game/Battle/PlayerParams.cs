using Game.Hero;

namespace Game.Battle;

/// <summary>How a fighter looks.</summary>
public class PlayerParams
{
    public string? name;

    /// <summary>The text key of a computer opponent's name; players have none.</summary>
    public string? bot_name;

    public int hp;
    public string? skin;
    public string country = "";
    public SlotsData? slots;
}
