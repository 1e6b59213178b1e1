namespace Game;

#pragma warning disable CS8981 // Layouts know it by this name.
/// <summary>For development: starts a fight of any game type without a server, as if its document had just arrived.</summary>
public class dev_battle : Component
{
    /// <summary>If set, the fight starts by itself.</summary>
    public string gameType = "";

    /// <summary>The configuration decides by the game type whether the game computes the fight, as always.</summary>
    public void start(string gameType)
    {
        closePopup();
        NetworkController.Announce(BattleRequests.StartFight.Name, CreateDocument(gameType));
    }

    /// <summary>Starts the fight in the scene for fights.</summary>
    public void startScene(string gameType)
    {
        LocalStorageController.setBattleData(CreateDocument(gameType));
        _ = Scenes.Load("BattleScene");
    }

    public void closePopup() => Node.Destroy();

    private static string CreateDocument(string gameType)
    {
        var document = Json.ReadTree(BattleConfig.testDataBuffer)!;
        document["gameType"] = gameType;
        if (gameType == "intro")
        {
            // The hero falls soon, and a third fighter takes his place.
            const string friend = """
                { "name": "Zoe", "hp": 1200, "skin": "gorvin_f", "slots": { "weapon": ["weapon_viking", "ice"] } }
                """;
            document["players"]![0]!["hp"] = 300;
            document["players"]!.AsArray().Add(Json.ReadTree(friend));
        }
        return document.ToJsonString();
    }

    protected override void OnStart()
    {
        if (gameType.Length > 0)
            start(gameType);
    }
}
