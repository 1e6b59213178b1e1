namespace Game;

/// <summary>Leads to the friends, who can send energy.</summary>
public class ShopFriendsLi : Component
{
    public void onInviteClick()
    {
        PopupManager.Instance.GoTo(PopupType.SOCIAL);
        Node.FindAbove<ShopPopup>()!.Close();
    }
}
