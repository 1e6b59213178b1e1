namespace Game;

/// <summary>
/// The result of a fight, saved on the device until the server has accepted it. It isn't saved encrypted, as the key may
/// change until then.
/// </summary>
internal class FightReport
{
    private const string File = "battle_report.json";

    public int player;

    /// <summary>See <see cref="LoaderController.IsGuest"/>. The player's other hero has the same id.</summary>
    public bool guest;

    public BattleFinalData result = new();

    /// <summary>Only the fields that the result screen needs.</summary>
    public BattleData battle = new();

    /// <summary>False if the file can't be written.</summary>
    public static bool Save(BattleFinalOpenData end)
    {
        var battle = end.battleData!;
        return LocalStorageController.saveStringToFile(File, Json.Write(new FightReport
        {
            player = AppData.myId,
            guest = LoaderController.IsGuest,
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

    /// <summary>
    /// Runs at the start of the game: if the last result wasn't accepted yet, the player sees the end of that fight again.
    /// </summary>
    public static void ShowSavedResult()
    {
        if (!LocalStorageController.fileExists(File))
            return;
        var report = Json.Read<FightReport>(LocalStorageController.loadStringFromFile(File));
        if (report == null || (report.player, report.guest) != (AppData.myId, LoaderController.IsGuest))
            return;
        var result = report.result;
        var won = result.battle_res == "win";
        PopupManager.Instance.Open(won ? PopupType.WIN : PopupType.LOSE,
            new BattleFinalOpenData(won, result.winner_health, report.battle, result.battle_hash));
    }

    /// <summary>The result as the server expects it.</summary>
    public static BattleFinalData CreateFinalData(BattleFinalOpenData end) => new()
    {
        battle_hash = end.battle_hash,
        battle_res = end.win ? "win" : "lose",
        winner_health = end.winner_health,
    };
}
