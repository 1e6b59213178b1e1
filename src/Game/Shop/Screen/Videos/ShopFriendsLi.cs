namespace Game;

/// <summary>Friends send energy, which is better than any video.</summary>
public class ShopFriendsLi : Component
{
    public void onInviteClick()
    {
        if (PopupManager.Instance.Open(PopupType.SOCIAL)?.popup != null) PopupManager.Instance.ClosePopup(PopupType.SHOP);
    }
}
