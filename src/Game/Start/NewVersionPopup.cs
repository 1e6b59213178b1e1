namespace Game;

/// <summary>The server no longer speaks with this version: all there is to do is to get the new one.</summary>
public class NewVersionPopup : Popup
{
    public void UpdateApp()
    {
        Device.OpenAddress(Const.MARKET_URL);
        Device.Quit();
    }
}
