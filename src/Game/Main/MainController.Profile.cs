namespace Game;

/// <summary>What every profile that arrives sets off, the first one and all later ones.</summary>
public partial class MainController
{
    /// <summary>Ten years: who never had premium has been without it for longer.</summary>
    private const int LongestExpiry = 3650 * 86400;

    /// <summary>The bus brings it again with each profile. If the prize still waits, the profile says so itself.</summary>
    private static TopDailyData? lastWin;

    private Steps? premiumCoroutine;
    private bool firstLogin = true;

    private static PopupManager Screens => PopupManager.Instance;

    private static MainPopup? MainScreen => Screens.GetPopup<MainPopup>();

    private void updateProfileData(string dataBuffer)
    {
        if (Json.Read<MainData>(dataBuffer) is not { } data)
        {
            Log.Error("the profile can't be read");
            return;
        }
        OwnHero.Load(data);
        Stamp(data);
        AppData.olderOffers = [.. Enumerable.Reverse(data.offers ?? []).Select(OlderOffer.FromData)];
        AppData.setTokens(data.current_event.tokens, "", "");
        (AppData.coins, AppData.ruby, AppData.dust) = (data.profile.coins, data.profile.ruby, data.profile.dust);
        if (firstLogin) ReportLogin(data.profile.id.ToString());
        checkDynamicLink();

        AssetBundlesController.Instance.CheckUseAssetBundle(data.profile.level, AssetBundleReady);
    }

    private void AssetBundleReady()
    {
        if (!Exists) return;
        var data = AppData.profileData;
        SoundManager.Instance?.Init();
        Screens.OpenTogether(() =>
        {
            OpenScreens(data);
            SavedGameLossPopup.Tell(data.loss ?? DeviceId.Loss);
        });
        Begin();
        EventManager.TriggerEvent("updateEnergy", new TopBarEventParam { energy = data.profile.energy, sender = "MainScreen" });
    }

    private void ReportLogin(string id)
    {
        firstLogin = false;
        StatMyTracker.LoginEvent(id);
        StatDevToDev.SetUserId(id);
    }

    /// <summary>What only the first profile sets off.</summary>
    private void Begin()
    {
        if (initialized) return;
        initialized = true;
        SoundManager.Instance?.PlayMusic(MainMusic, loop: true);
    }

    /// <summary>The server sends the seconds that are left; the countdowns need to know since when.</summary>
    private static void Stamp(MainData data)
    {
        var now = (int)Time.Real;
        data.profile.id = LocalStorageController.settings.GetInt("my_id");
        data.profile.exp_start = data.tournament.exp_start = data.mine.exp_start = data.current_event.exp_stamp_start = now;
        data.premium_exp_start = data.ruby_exp_start = data.clan.chest.exp_start = (float)Time.Real;
        if (data.indicators is { } indicators) indicators.jewelry_start_exp = indicators.workshop_start_exp = now;
    }

    private void OpenScreens(MainData data)
    {
        if (LoaderController.isOlderThan(data.profile.version))
        {
            Screens.CloseAll();
            Screens.OpenForce(PopupType.NEW_VERSION);
            return;
        }
        if (data.profile.skin.Length == 0)
        {
            Screens.CloseAll();
            Screens.Open(PopupType.CHARACTER_CHOOSE);
            return;
        }
        if (data.profile.levelup is { level: > 0 } && fistOpenPopup != PopupType.SHOP)
        {
            Screens.CloseAll();
            fistOpenPopup = PopupType.NONE;
        }
        PrepareGuide(data);
        Screens.OpenFromScena(PopupType.MAIN,
            Screens.GetPopup(PopupType.MAIN) ?? Layouts.Find("Main/Main")?.Create<Popup>(Scenes.Current.Find("MainScreen")));
        if (fistOpenPopup != PopupType.NONE)
        {
            Screens.CloseAll();
            Screens.Open(fistOpenPopup);
            fistOpenPopup = PopupType.NONE;
        }
        if (!initialized) FightReport.ShowSavedResult();
        EventManager.TriggerEvent("onIndicatorsUpdate", new IndicatorsEventParam { data = data.indicators });
        CheckLoadPopup(data);
        OwnOffers.RemoveObsolete();
    }

    /// <summary>News for the player. The newest screen is seen first: the chest, and the level-up last.</summary>
    private void CheckLoadPopup(MainData data)
    {
        if (data.profile.levelup is { level: > 0 } levelup)
        {
            Screens.Open(PopupType.NEW_LEVEL, new NewLevelOpenData { data = levelup, action = static () => MainScreen?.checkGuide() });
            LocalStorageController.session.Delete("gameType");
        }
        updatePremiumCoroutine();
        if (!OpenTopDailyPopup()) ListenForPrizes();
        if (data.daily_bonus is { day: > 0 } bonus && (!bonus.collected || bonus.mega)) Screens.Open(PopupType.DAILY_BONYS);
        if (data.profile.return_bonus is { coins: > 0, gorvinium: > 0 } welcome)
            Screens.Open(PopupType.RETURN_BONUS, new ReturnBonusOpenData { returnBonusData = welcome });
        ItemScreen.Reveal(data.profile, "Daily", "Bonus", addValues: false);
        WonChests.Show(data.chests);
        LateReveal.Show();
    }

    private void updatePremiumCoroutine()
    {
        premiumCoroutine?.Stop();
        var left = AppData.profileData.premium;
        if (left <= 0)
        {
            showPremiumExpirePopup();
            return;
        }
        // Its end is news again.
        LocalStorageController.settings.Set("PremiumFinished", 0);
        premiumCoroutine = Run(steps => finishPremium(steps, left));
    }

    private static async Task finishPremium(Steps steps, int seconds)
    {
        // The server's clock knows nothing of fast battles.
        await steps.RealSeconds(seconds);
        AppData.SetPremium(0);
    }

    /// <summary>Tells the player once each time that premium has run out; the server then counts the seconds since.</summary>
    private static void showPremiumExpirePopup()
    {
        if (AppData.profileData.premium is >= 0 or <= -LongestExpiry || LocalStorageController.settings.GetInt("PremiumFinished") != 0) return;
        LocalStorageController.settings.Set("PremiumFinished", 1);
        Screens.Open(PopupType.PREMIUM_EXPIRE);
    }

    /// <summary>Only for whoever has taken his last one: a new prize would push it out.</summary>
    internal static void ListenForPrizes()
    {
        EventHolder<TopDailyData>.Remove();
        EventHolder<TopDailyData>.Add(UpdataTopDailyData, lastNotify: true);
    }

    private static bool OpenTopDailyPopup()
    {
        if (DailyTopReward.Current == null) return false;
        Screens.OpenPreload(PopupType.TOPWIN);
        return true;
    }

    /// <summary>The daily leaderboard has ended while the player is here.</summary>
    private static void UpdataTopDailyData(TopDailyData data)
    {
        if (data == lastWin || data.prize.win_ids.Count + data.evt_prize.win_ids.Count == 0) return;
        lastWin = data;
        AppData.profileData.top_daily = data;
        MainScreen?.UpdateTopDailyButton();
        // The profile after a fight tells of it again.
        if (GuideController.Instance is not { inGame: true }) OpenTopDailyPopup();
    }
}
