namespace Game;

/// <summary>Development: a panel that gives free chests of every kind.</summary>
public class ShopTestController : Component
{
    public void buyChest(string chestType)
    {
        NetworkController.Instance?.doRequest("chestData", "chests/free_chest", new() { ["chest"] = chestType });
        closePopup();
    }

    public void closePopup()
    {
        Announce(PopupStates.Close);
        Node.Destroy();
    }

    protected override void OnStart() => Announce(PopupStates.Show);

    private void Announce(PopupStates state) =>
        EventManager.TriggerEvent("onPopupOpen", new PopupEventParam { state = state, popup = Node });
}
