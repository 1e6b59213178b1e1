namespace Game;

/// <summary>
/// How a fight has ended, kept on the device until the server has heard it. It isn't kept sealed: the key may be another
/// one by the time the server takes it.
/// </summary>
internal class FightReport
{
    private const string File = "battle_report.json";

    public int player;
    public BattleFinalData result = new();

    /// <summary>As much of the fight as its result shows.</summary>
    public BattleData battle = new();

    public static bool Save(BattleFinalOpenData end)
    {
        var battle = end.battleData!;
        return LocalStorageController.saveStringToFile(File, Json.Write(new FightReport
        {
            player = AppData.myId,
            result = CreateFinalData(end),
            battle = new()
            {
                gameId = battle.gameId,
                gameType = battle.gameType,
                battleType = battle.battleType,
                rivalId = battle.rivalId,
                location = battle.location,
                collectedBonuses = battle.collectedBonuses,
            },
        }));
    }

    public static void Delete() => LocalStorageController.deleteFile(File);

    /// <summary>The game was closed before the server knew: the player sees the end of that fight again.</summary>
    public static void ShowSavedResult()
    {
        if (!LocalStorageController.fileExists(File)) return;
        if (Json.Read<FightReport>(LocalStorageController.loadStringFromFile(File)) is not { } report || report.player != AppData.myId) return;
        var won = report.result.battle_res == "win";
        PopupManager.Instance.Open(won ? PopupType.WIN : PopupType.LOSE,
            new BattleFinalOpenData(won, report.result.winner_health, report.battle, report.result.battle_hash));
    }

    /// <summary>What the server is to hear.</summary>
    public static BattleFinalData CreateFinalData(BattleFinalOpenData end) => new()
    {
        battle_hash = end.battle_hash,
        battle_res = end.win ? "win" : "lose",
        winner_health = end.winner_health,
    };
}
