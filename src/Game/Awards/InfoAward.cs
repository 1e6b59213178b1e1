namespace Game;

/// <summary>The base of what tells more about an award when it is tapped.</summary>
public abstract class InfoAward : Component
{
    private Button? infoButton;

    /// <summary>The button to tap; the one on the same node if none is set.</summary>
    public Button? InfoButton
    {
        get => infoButton;
        set
        {
            infoButton = value;
            value?.Click.Set(ShowAward);
        }
    }

    /// <summary>Where the information belongs on the screen.</summary>
    public Node InfoObject => infoButton?.Node ?? Node;

    public abstract void SetTypeAward(string typeAward);

    public abstract void ShowAward();

    protected override void OnCreate() => InfoButton ??= Node.Get<Button>();

    protected override void OnDestroy() => infoButton?.Click.Remove(ShowAward);
}
