using Engine;

namespace Game.Ui.Guide;

public class GuideArrowOpenData(Node target, string pointer) : OpenDataPopup
{
    /// <summary>The button that the player is to press.</summary>
    public Node target = target;

    /// <summary>Where the hand comes from: "RightBottom".</summary>
    public string pointer = pointer;
}
