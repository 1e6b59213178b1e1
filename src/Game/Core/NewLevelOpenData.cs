using Game.Ui;

namespace Game.Core;

public class NewLevelOpenData : OpenDataPopup
{
    public LevelupData? data;

    /// <summary>Runs when the player has seen it.</summary>
    public Action? action;

    /// <summary>The analytics know. Other news may cover the screen, which then appears anew.</summary>
    internal bool isReported;
}
