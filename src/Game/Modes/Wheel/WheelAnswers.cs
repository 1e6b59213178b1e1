namespace Game;

/// <summary>
/// What the wheel brings. The server has given a prize before the wheel has stopped at it, so the balances that come next hold
/// it: it has to be the player's before he can do anything else.
/// </summary>
internal static class WheelAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["onEventWheelData"] = static answer => AppData.setTokens(answer.Read<EventWheelData>().tokens, "", ""),
        ["wheelSpinData"] = static answer => Spin(answer.Read<SpinWheelData>()),
        ["onCollectAdsTokensData"] = static answer =>
        {
            var bought = answer.Read<SpinWheelData>();
            CoolDown(bought.ads_spin_exp);
            // The wheel may still turn to a prize that these balances hold already.
            if (prize != null) prize += Collect;
            else Collect();

            void Collect()
            {
                ItemScreen.CollectAllAwards(bought, "Event Wheel", "Ads award");
                SoundManager.Instance?.Play("Item_get");
            }
        },
        ["eventTakeAwardsData"] = static answer => ItemScreen.Reveal(answer.Read<CollectedAwardsData>(), "Event Wheel", "Award"),
    };

    /// <summary>Pays what the wheel still turns to.</summary>
    private static Action? prize;

    private static EventData Running => AppData.profileData.current_event;

    /// <summary>The wheel stands still, or the player has turned to something else.</summary>
    public static void GivePrize()
    {
        var due = prize;
        prize = null;
        due?.Invoke();
    }

    private static void Spin(SpinWheelData answer)
    {
        GivePrize();
        CoolDown(answer.ads_spin_exp);
        if (answer.bon_freespin >= 0) Running.bon_freespin = answer.bon_freespin;
        if (answer.tokens >= 0) AppData.setTokens(answer.tokens, "Event Wheel", "Spin");
        if (answer.ruby >= 0) AppData.setRuby(answer.ruby, "Event Wheel", "Spin");
        answer.tokens = answer.ruby = -1;
        prize = () =>
        {
            LateReveal.Open(ItemScreen.CollectAllAwards(answer, "Event Wheel", "Spin"), WheelRewardBlock.ShowTime);
            if (answer.chest.Length == 0) ItemScreen.updateValuesFromAwards([new() { type = answer.win_key, value = $"{answer.win_value}" }], "Event Wheel", "Spin");
        };
        // He may look at something else by now.
        if (PopupManager.Instance.GetPopup(PopupType.EVENT_WHEEL) is not { Node.Shown: true }) GivePrize();
    }

    /// <summary>The main screen's button counts from the profile.</summary>
    private static void CoolDown(int seconds)
    {
        if (seconds <= 0) return;
        Running.ads_spin_exp = seconds + (int)Time.Real - Running.exp_stamp_start;
        IndicatorsManager.Instance?.setIndicatorState("event_ads", false, seconds);
    }
}
