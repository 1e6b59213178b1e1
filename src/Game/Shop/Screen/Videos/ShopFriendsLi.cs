namespace Game;

/// <summary>Friends send energy, which is better than any video.</summary>
public class ShopFriendsLi : Component
{
    public void onInviteClick()
    {
        PopupManager.Instance.GoTo(PopupType.SOCIAL);
        Node.Above<ShopPopup>()!.Close();
    }
}
