using Game.Ui;

namespace Game.Core;

public class NewLevelOpenData : OpenDataPopup
{
    public LevelupData? data;

    /// <summary>Runs when the player has seen it.</summary>
    public Action? action;
}
