namespace Game;

/// <summary>The answers that begin a fight.</summary>
internal static class BattleAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["battleData"] = static answer =>
        {
            GuideController.Instance?.saveGuideProgress();
            StartBattle(answer.dataBuffer);
        },
        // It stays his, however the fight ends.
        ["onMineBonusCollect"] = static answer =>
        {
            if (answer.Echo("gain").Split(':') is not [var kind, var amount]) return;
            if (kind == "energy") Scenes.Find<MainController>()?.updateMyEnergy();
            else ItemScreen.updateValuesFromAwards([new() { type = kind, value = amount }], "Battle", "Bonus");
        },
        // The result and the shop both offer it. Whichever is seen shows what it brings.
        ["doubleReward"] = static answer => answer.Send<BattleBonusData>(static bonus => bonus.done, bonus =>
        {
            bonus.coins_add = answer.Number("coins");
            ItemScreen.CollectAllAwards(bonus, "Battle", "Ads bonus", showScreens: false);
        }),
        // Both the result and the duel offer it.
        ["buyOpponentWeaking"] = static answer =>
        {
            if (answer.Read<WeakingBuyData>() is { done: true } weakening) ItemScreen.Reveal(weakening, "Opponent weaking", "Award", statSpendDescr: "Spent");
        },
        // These two show what they bring before the fight goes on.
        ["adsAttemptData"] = static answer => ItemScreen.CollectAllAwards(answer.Read<AdsAttemptData>(), "Boss battle ads attempt", "Award", showScreens: false),
        ["onResurrectBuy"] = static answer => ItemScreen.CollectAllAwards(answer.Read<ResurrectBuyData>(), "Buy reanimator", "", showScreens: false),
    };

    private static void StartBattle(string document)
    {
        if (LocalStorageController.getBattleData().Length == 0)
        {
            PopupManager.Instance.GetPopup(PopupType.DUEL)?.closePopup();
            return;
        }
        // Only a fight that was refused is repeated once there is energy.
        LocalStorageController.session.Set("gameType", "");
        // The server keeps one fight at a time.
        FightReport.Delete();
        PopupManager.Instance.CloseAll();
        if (GameController.Instance is { } stage) stage.Play();
        else PopupManager.Instance.Open(PopupType.BATTLE_INTERACTIVE, new BattleOpenData(document));
    }

    /// <summary>The player has bought the energy that the last fight was refused for.</summary>
    public static void RepeatFight()
    {
        var session = LocalStorageController.session;
        var gameType = session.GetText("gameType");
        switch (gameType)
        {
            case "arena" or "tournament" or "campaign":
                NetworkController.Instance?.getBattleData(gameType, session.GetText("gameId"), session.GetInt("gamePrfId"));
                break;
            case "mine":
                NetworkController.Instance?.doRequest("mineBattleJoinData", "mine/play");
                break;
            default:
                return;
        }
        PopupManager.Instance.ClosePopup(PopupType.ENERGY);
    }
}
