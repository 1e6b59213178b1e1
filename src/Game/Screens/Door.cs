namespace Game;

/// <summary>On a button that leads to another screen: as long as nobody has built that screen, there is no such button.</summary>
public class Door : Component
{
    public PopupType leadsTo;

    protected override void OnCreate()
    {
        if (PopupManager.Instance is { } screens && !screens.Has(leadsTo)) Node.Active = false;
    }
}
