using Engine;

namespace Game.Ui;

/// <summary>"onPopupOpen": a screen was shown or closes. Listeners know it by the name of its object.</summary>
public class PopupEventParam : ISimpleEventParam
{
    public PopupStates state;
    public Node? popup;
    public bool isScreen = true;
}
