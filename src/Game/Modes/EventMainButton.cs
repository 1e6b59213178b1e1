namespace Game;

/// <summary>The main screen's button of the event that runs, with a red dot while the player can spin the wheel.</summary>
public class EventMainButton : Component
{
    public Node? notification;

    private static bool HasEvent => AppData.profileData.current_event.keyword.Length > 0;

    private static bool HasLevel => AppData.profileData.profile.level >= AppSettings.permits.lvl_events;

    public void updateButton()
    {
        Node.Active = HasLevel && HasEvent;
        var running = AppData.profileData.current_event;
        var ads = running.ads_spin_exp - ((int)Time.Real - running.exp_stamp_start);
        IndicatorsManager.Instance?.setIndicatorState("event_ads", ads <= 0, ads);
        CheckTokens(AppData.tokens);
    }

    public void onButtonClick()
    {
        if (!HasLevel) HintsController.Instance?.show(JsonLocalization.Localize("Err.Low_level", AppSettings.permits.lvl_events));
        else if (HasEvent) PopupManager.Instance.Open(PopupType.EVENT_WHEEL);
    }

    protected override void OnCreate()
    {
        EventManager.StartListening("onIndicatorOn", onIndicatorOn);
        EventManager.StartListening("onResourcesUpdate", onResourcesUpdate);
    }

    protected override void OnDestroy()
    {
        EventManager.StopListening("onIndicatorOn", onIndicatorOn);
        EventManager.StopListening("onResourcesUpdate", onResourcesUpdate);
    }

    private static void CheckTokens(int tokens) =>
        IndicatorsManager.Instance?.setIndicatorState("event_tokens", tokens >= AppSettings.eventWheel.evt_spin_price);

    private static void onResourcesUpdate(ISimpleEventParam? evtParam)
    {
        if (evtParam is ResourcesEventParam { resType: Const.RES_TOKENS } changed) CheckTokens(changed.value);
    }

    private void onIndicatorOn(ISimpleEventParam? evtParam)
    {
        if (evtParam is IndicatorStateEventParam { name: "event_tokens" } state) notification?.Active = state.isOn;
    }
}
