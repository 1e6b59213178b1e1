namespace Game;

/// <summary>
/// The one way to a reward for watching a video. It is given once, when the video was watched to its end and has closed.
/// Who has bought freedom from videos gets it at once.
/// </summary>
public class AdsManager : DontDestroyMono<AdsManager>
{
    private Node? sender;
    private Action? onFinishAction;
    private string adsPlaceHolder = "";
    private RewardedVideo? video;
    private bool allowAward;

    /// <summary>The next moment at which a video may begin.</summary>
    private double nextClick;

    /// <summary>There are no partners whose offers could be shown.</summary>
    public static bool isOfferWallAwailable() => false;

    /// <param name="onFinishAction">Gives the reward; without it "onAdsReward" is raised.</param>
    /// <param name="sender">The button that was pressed. It rests while the video runs.</param>
    /// <param name="adsPlaceHolder">Where in the game this is, for the analytics.</param>
    public static void ShowAds(Action? onFinishAction, Node? sender, string adsPlaceHolder) =>
        Instance.Show(onFinishAction, sender, adsPlaceHolder);

    public static void showOfferWall(Node? sender) => Tell("Err.No_ads");

    protected override void OnPause(bool paused) => nextClick = 0;

    private static void Tell(string key) => HintsController.Instance?.show(JsonLocalization.Localize(key));

    private void Show(Action? action, Node? button, string placement)
    {
        if (AppData.profileData.forever_buffs is { no_ads: > 0 })
        {
            action?.Invoke();
            EventManager.TriggerEvent("onAdsReward");
            return;
        }
        // A refused click must not take the place of the one whose video is running.
        if (video is { Exists: true } || Time.Real < nextClick)
        {
            HandleAdsShowResult(AdsStates.flood);
            return;
        }
        nextClick = Time.Real + Const.ADS_DDOS_TIMEOUT;
        (onFinishAction, sender, adsPlaceHolder, allowAward) = (action, button, placement, false);
        HandleAdsShowResult(AdsStates.show);
    }

    private void HandleAdsShowResult(AdsStates state)
    {
        Log.Info($"Ads state: {state}");
        switch (state)
        {
            case AdsStates.show:
                var layer = PopupScenaData.Instance?.GetContainer(PopupContainerType.Default, PopupGroupType.System);
                video = Layouts.Find("Services/Video")?.Create<RewardedVideo>(layer ?? Scenes.Current);
                if (video != null) video.State.Add(HandleAdsShowResult);
                else HandleAdsShowResult(AdsStates.fail);
                break;
            case AdsStates.fail:
                Tell("Err.No_ads");
                break;
            case AdsStates.flood:
                Tell("Err.Ads_antiflood");
                break;
            case AdsStates.open:
                SoundManager.Instance?.pauseMusic();
                sender?.Get<Button>()?.Interactable = false;
                break;
            case AdsStates.reward:
                allowAward = true;
                Report();
                break;
            case AdsStates.close:
                SoundManager.Instance?.resumeMusic();
                sender?.Get<Button>()?.Interactable = true;
                takeAdsReward();
                break;
        }
    }

    private void takeAdsReward()
    {
        var action = onFinishAction;
        onFinishAction = null;
        if (!allowAward)
        {
            Tell("Err.Ads_closed");
            return;
        }
        (allowAward, nextClick) = (false, 0);
        if (action != null) action();
        else EventManager.TriggerEvent("onAdsReward");
    }

    private void Report()
    {
        if (adsPlaceHolder.Length == 0) return;
        StatDevToDev.CustomEvent("Show ADS", adsPlaceHolder);
        StatAppsFlyer.AdsEvent(adsPlaceHolder);
    }
}
