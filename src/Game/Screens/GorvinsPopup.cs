namespace Game;

/// <summary>A screen with the scene's services at hand.</summary>
public class GorvinsPopup : Popup
{
    /// <summary>Closes the screen, if the layout has one.</summary>
    public Button? closeButton;

    protected HintsController? hintsController { get; private set; }

    protected NetworkController? networkController { get; private set; }

    public void ClickClose() => closePopup(closeButton?.Node);

    protected override void OnCreate()
    {
        hintsController = HintsController.Instance;
        networkController = NetworkController.Instance;
        closeButton?.Click.Add(ClickClose);
    }
}
