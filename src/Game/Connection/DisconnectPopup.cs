namespace Game;

/// <summary>Stands over everything while there is no connection. What waits for one goes on by itself.</summary>
public class DisconnectPopup : Popup
{
    public override void OnShow() => Run(async steps =>
    {
        while (!NetworkController.IsConnected || NetworkController.Instance is { IsStuck: true }) await steps.RealSeconds(Const.NETWORK_CHECK_INTERVAL);
        Close();
    });
}
