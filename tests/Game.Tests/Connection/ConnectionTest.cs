using Engine;

namespace Game.Tests;

/// <summary>Requests alone: most screens stand empty here, built or not, as they would send requests of their own.</summary>
public abstract class ConnectionTest : ServerTest
{
    protected ConnectionTest() => Layouts.Use(name => name == "Social/Clans/Home/Clan" ? "<Waiting inset='0' />"
        : name.Split('/')[0] is "Awards" or "Battle" or "Hero" or "Modes" or "Progression" or "Shop" or "Social" ? "<Popup inset='0' />"
        : Engine.Content.Read($"layouts/{name}.xml"));

    /// <summary>Its load step ends with the answer that it asks for.</summary>
    public class Waiting : Popup
    {
        public override void OnLoad()
        {
            EventManager.StartListening("onDataReceived", Complete);
            NetworkController.Instance!.doRequest("clansData", "clans");
        }

        protected override void OnDestroy() => EventManager.StopListening("onDataReceived", Complete);

        private void Complete(ISimpleEventParam? payload)
        {
            if (payload is NetworkDataParam { name: "clansData" }) CompleteLoad();
        }
    }
}
