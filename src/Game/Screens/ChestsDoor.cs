namespace Game;

/// <summary>Leads to the chests, where more things come from.</summary>
public class ChestsDoor : Door
{
    /// <summary>The dialog with the empty list is done with then.</summary>
    public bool closes;

    public void OpenChests()
    {
        PopupManager.Instance.GoTo(PopupType.SHOP, "Chests");
        if (closes) Node.FindAbove<Popup>()?.Close();
    }
}
