namespace Client;

/// <summary>
/// Covers all screens while the server can't be reached or doesn't send what the game needs, and closes by itself. Waiting
/// requests are then sent automatically.
/// </summary>
public class DisconnectPopup : Popup
{
    public override void OnShow() => Run(async steps =>
    {
        while (!NetworkController.IsConnected || NetworkController.Instance is { IsStuck: true })
            await steps.RealSeconds(Const.NETWORK_CHECK_INTERVAL);
        Close();
    });
}
