namespace Game;

/// <summary>Answers that no single screen waits for.</summary>
public partial class MainController
{
    /// <summary>Asks for offers that help out, a moment after the player was short of something.</summary>
    public void checkNewOffers(string resources)
    {
        if (resources.Length == 0) return;
        Run(async steps =>
        {
            await steps.Seconds(3);
            Ask("offersCheckData", "main/low_resources", new() { ["resources"] = resources });
        });
    }

    public void updateMyEnergy() => Ask("updateMyEnergy", "main/get_my_energy");

    public void updateMyPlayerParams() => Ask("updateMyPlayerParams", "hero/get_player_params");

    private void onDataReceived(ISimpleEventParam? evtParam)
    {
        if (evtParam is not NetworkDataParam answer) return;
        var text = answer.dataBuffer;
        switch (answer.name)
        {
            case "profileData":
                updateProfileData(text);
                break;
            case "reloadMain":
                loadProfile();
                break;
            case "session":
                // The server remembers the player's language. Its texts may lie here since long ago.
                JsonLocalization.Instance.switchLanguage(OwnLanguage);
                break;
            case "dailyBonusData":
                Screens.Open(PopupType.DAILY_BONYS);
                break;
            case "battleData":
                GuideController.Instance?.saveGuideProgress();
                StartBattle(text);
                break;
            case "refillEnergy":
                RepeatFight();
                break;
            case "fetchNewMessages":
                NoteMessages(Json.Read<ClanMessagesList>(text)?.messages);
                break;
            case "chatJoinRequestAction" when Json.Read<ClanActionData>(text) is { cms_id: > 0 }:
                clanChatRefresh();
                break;
            case "updateMyEnergy":
                EventManager.TriggerEvent("updateEnergy", new TopBarEventParam { energy = Json.Read<UpdateEnergyData>(text)?.energy });
                break;
            case "updateMyPlayerParams" when Json.Read<CharacterData>(text)?.player_params is { } own:
                AppData.profileData.player_params = own;
                break;
            case "timemachineJump" when Json.Read<ProfileData>(text) is { } jump:
                (AppData.profileData.profile.cam_id, AppData.profileData.profile.timemachine) = (0, jump.timemachine);
                break;
            case "checkDeepLinkData" when Json.Read<DynamicLinkCheckData>(text) is { done: true }:
                ShowNews("social");
                break;
            case "inviteFriendData" when Json.Read<InviteFriendData>(text) is { } invitation:
                ShareInvitation(invitation);
                break;
            case "chestData":
                Run(steps => showChestItems(steps, text));
                break;
            case "resetProfile":
                LocalStorageController.settings.DeleteAll();
                _ = Scenes.Load("MainScene");
                break;
            case "characterChooseFData" or "characterChooseMData":
                AppData.profileData.profile.skin = answer.name == "characterChooseFData" ? "gorvin_f" : "gorvin";
                Screens.CloseAll();
                AssetBundleReady();
                GuideNewHero();
                break;
        }
    }

    private static void StartBattle(string document)
    {
        if (LocalStorageController.getBattleData().Length == 0)
        {
            Screens.ClosePopup(PopupType.DUEL);
            return;
        }
        Screens.CloseAll();
        Screens.Open(PopupType.BATTLE_INTERACTIVE, new BattleOpenData(document));
    }

    /// <summary>The player has bought the energy that the last fight was refused for.</summary>
    private static void RepeatFight()
    {
        var settings = LocalStorageController.settings;
        var gameType = settings.GetText("gameType");
        switch (gameType)
        {
            case "arena" or "tournament" or "campaign":
                NetworkController.Instance?.getBattleData(gameType, settings.GetText("gameId"), settings.GetInt("gamePrfId"));
                break;
            case "mine":
                NetworkController.Instance?.doRequest("mineBattleJoinData", "mine/play");
                break;
            default:
                return;
        }
        Screens.ClosePopup(PopupType.ENERGY);
    }

    private static async Task showChestItems(Steps steps, string dataBuffer)
    {
        await steps.FrameEnd();
        if (Json.Read<Chest>(dataBuffer) is not { } chest) return;
        if (ItemScreen.CollectAllAwards(chest, "Chest open", "Award", () => MainScreen?.checkNewWearedItems(chest)) is { } awards)
            Screens.Open(PopupType.ITEM_SCREEN, awards);
        if (!IsClanOpen) return;
        AppData.profileData.clan.chest.complete = false;
        MainScreen?.updateClanButton();
    }
}
