namespace Client;

/// <summary>
/// Shows videos that bring a reward. It is given once, after the video was watched to its end and has closed. Players who have
/// bought freedom from videos get it at once.
/// </summary>
public class AdsManager : DontDestroyMono<AdsManager>
{
    private Node? sender;
    private Action? onFinishAction;
    private string adsPlaceHolder = "";
    private RewardedVideo? video;
    private bool allowAward;

    /// <summary>The earliest time for the next video, in seconds since the game started.</summary>
    private double nextClick;

    /// <summary>Always false: there are no partners with offers.</summary>
    public static bool isOfferWallAwailable() => false;

    /// <param name="onFinishAction">
    /// Gives the reward. If null, the event "onAdsReward" is sent instead. For players without videos, it is sent in any case.
    /// </param>
    /// <param name="sender">The button that was pressed. It is disabled while the video runs.</param>
    /// <param name="adsPlaceHolder">Where in the game the video was started, for the analytics.</param>
    public static void ShowAds(Action? onFinishAction, Node? sender, string adsPlaceHolder) =>
        Instance.Show(onFinishAction, sender, adsPlaceHolder);

    public static void showOfferWall(Node? sender) => HintsController.Toast("Err.No_ads");

    protected override void OnPause(bool paused) => nextClick = 0;

    private void Show(Action? action, Node? button, string placement)
    {
        if (AppData.profileData.forever_buffs is { no_ads: > 0 })
        {
            action?.Invoke();
            EventManager.TriggerEvent("onAdsReward");
            return;
        }
        // A refused tap must not replace the action of the video that is running.
        if (video is { Exists: true } || Time.Real < nextClick)
        {
            HandleAdsShowResult(AdsStates.flood);
            return;
        }
        nextClick = Time.Real + Const.ADS_DDOS_TIMEOUT;
        onFinishAction = action;
        sender = button;
        adsPlaceHolder = placement;
        allowAward = false;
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
                if (video != null)
                    video.State.Add(HandleAdsShowResult);
                else
                    HandleAdsShowResult(AdsStates.fail);
                break;
            case AdsStates.fail:
                HintsController.Toast("Err.No_ads");
                break;
            case AdsStates.flood:
                HintsController.Toast("Err.Ads_antiflood");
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
            HintsController.Toast("Err.Ads_closed");
            return;
        }
        allowAward = false;
        nextClick = 0;
        if (action != null)
            action();
        else
            EventManager.TriggerEvent("onAdsReward");
    }

    private void Report()
    {
        if (adsPlaceHolder.Length == 0)
            return;
        StatDevToDev.CustomEvent("Show ADS", adsPlaceHolder);
        StatAppsFlyer.AdsEvent(adsPlaceHolder);
    }
}
