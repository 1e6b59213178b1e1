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
        var text = Prepare(gameType);
        closePopup();
        EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = "battleData", dataBuffer = text });
    }

    /// <summary>The same in the scene for fights.</summary>
    public void startScene(string gameType)
    {
        Prepare(gameType);
        _ = Scenes.Load("BattleScene");
    }

    public void closePopup() => Node.Destroy();

    private static string Prepare(string gameType)
    {
        var document = Json.Tree(BattleConfig.testDataBuffer)!;
        document["gameType"] = gameType;
        if (gameType == "intro")
        {
            // The hero falls, and somebody else goes on.
            document["players"]![0]!["hp"] = 300;
            document["players"]!.AsArray().Add(Json.Tree("""{ "name": "Zoe", "hp": 1200, "skin": "gorvin_f", "slots": { "weapon": ["weapon_viking", "ice"] } }"""));
        }
        var text = document.ToJsonString();
        LocalStorageController.setBattleData(text);
        return text;
    }

    protected override void OnStart()
    {
        if (gameType.Length > 0) start(gameType);
    }
}
