namespace Game;

/// <summary>Lets the button on its node show one node and hide another.</summary>
public class ButtonShowHide : Component
{
    public Node? showObject;
    public Node? hideObject;

    protected override void OnCreate() => Node.Get<Button>()?.Click.Add(() =>
    {
        showObject?.Active = true;
        hideObject?.Active = false;
    });
}
