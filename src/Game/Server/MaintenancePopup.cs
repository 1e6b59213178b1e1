using Engine;
using Game.Core;
using Game.Ui;

namespace Game.Server;

/// <summary>The server is being worked on. The first answer that comes from it starts the game anew.</summary>
public class MaintenancePopup : Popup
{
    protected override void OnEnable()
    {
        EventManager.StartListening("onDataReceived", Restart);
        Run(async steps =>
        {
            while (true)
            {
                await steps.RealSeconds(Const.MAINTENANCE_REFRESH);
                NetworkController.Instance?.doRequest("profileData", "main");
            }
        });
    }

    protected override void OnDisable() => EventManager.StopListening("onDataReceived", Restart);

    private void Restart(ISimpleEventParam? payload)
    {
        EventManager.StopListening("onDataReceived", Restart);
        _ = Scenes.Load("LoaderScene");
    }
}
