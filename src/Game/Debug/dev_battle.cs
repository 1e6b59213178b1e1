namespace Game;

#pragma warning disable CS8981 // Layouts know it by this name.
/// <summary>Development: begins a fight of any kind without a server, as if its document had just come.</summary>
public class dev_battle : Component
{
    /// <summary>With a kind, the fight begins by itself.</summary>
    public string gameType = "";

    /// <summary>Whether the game plays the fight itself depends on its kind, as always.</summary>
    public void start(string gameType)
    {
        var document = Json.Tree(BattleConfig.testDataBuffer)!;
        document["gameType"] = gameType;
        var text = document.ToJsonString();
        LocalStorageController.setBattleData(text);
        closePopup();
        EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = "battleData", dataBuffer = text });
    }

    public void closePopup() => Node.Destroy();

    protected override void OnStart()
    {
        if (gameType.Length > 0) start(gameType);
    }
}
