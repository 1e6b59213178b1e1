namespace Game;

/// <summary>The server is being worked on. The first answer that comes from it starts the game anew.</summary>
public class MaintenancePopup : Popup
{
    private bool isAway;

    protected override void OnEnable()
    {
        EventManager.StartListening("onDataReceived", Restart);
        Run(async steps =>
        {
            while (true)
            {
                await steps.RealSeconds(Const.MAINTENANCE_REFRESH);
                NetworkController.Instance?.DoBackgroundRequest("profileData", "main");
            }
        });
    }

    protected override void OnDisable() => EventManager.StopListening("onDataReceived", Restart);

    /// <summary>Someone who comes back to the game wants to know at once. A window that opens gets the focus, too.</summary>
    protected override void OnFocus(bool focused)
    {
        if (focused && isAway) NetworkController.Instance?.getSessionData();
        isAway = !focused;
    }

    private void Restart(ISimpleEventParam? payload)
    {
        EventManager.StopListening("onDataReceived", Restart);
        ApplicationPause.GameReset();
    }
}
