namespace Game;

/// <summary>The server no longer speaks with this version: all there is to do is to get the new one.</summary>
public class NewVersionPopup : Popup
{
    public Label addressText = null!;

    public override void OnLoad()
    {
        addressText.Text = Const.MARKET_URL;
        CompleteLoad();
    }

    /// <summary>Where nothing opens the address, the game stays, so that the player can read it.</summary>
    public void UpdateApp()
    {
        if (Misc.openAddress(Const.MARKET_URL)) Device.Quit();
    }
}
