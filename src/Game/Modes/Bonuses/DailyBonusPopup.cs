namespace Game;

/// <summary>An award for each day on which the player comes, and a bigger one for each week of them.</summary>
public class DailyBonusPopup : Popup
{
    private const int CycleLength = 28;
    private const int Day = 24 * 60 * 60;

    public Node awardsContainer = null!;
    public Template dayAward = null!;

    /// <summary>One for each row of the configuration.</summary>
    public DailyBonusMegaAwardItem[] megaAwards = [];

    public Node progressBar = null!;
    public Node buttonCollect = null!;

    /// <summary>All is taken: the screen closes with the reveal of the last award.</summary>
    public bool allowClosePopup { get; private set; }

    private static DailyBonus2Data Bonus => AppData.profileData.daily_bonus;

    private IEnumerable<DailyBonusAward> Awards =>
        awardsContainer.Children.Select(static day => day.Get<DailyBonusAward>()!).Concat(megaAwards);

    public override void OnLoad()
    {
        this.ListenToAnswer("dailyBonusCollect", answer => Take(answer.Read<DailyBonusItem>(), isMega: false));
        this.ListenToAnswer("dailyBonusMegaCollect", answer => Take(answer.Read<DailyBonusItem>(), isMega: true));
        this.Listen("onDailyBonusCollected", _ =>
        {
            if (allowClosePopup) closePopup();
        });
        updatePopup();
        CompleteLoad();
    }

    /// <summary>A new profile has come.</summary>
    public override void OnUpdateData() => updatePopup();

    /// <summary>The professor's lessons have waited for it.</summary>
    public override void closePopup(Node? sender = null)
    {
        base.closePopup(sender);
        if (PopupManager.Instance.GetPopup(PopupType.MAIN) is MainPopup { Node.Shown: true } main) main.checkGuide();
    }

    /// <summary>The big button takes what there is, today's award first.</summary>
    public void collect() => Awards.FirstOrDefault(static award => award.ready)?.collectAward();

    private void updatePopup()
    {
        awardsContainer.DestroyChildren();
        foreach (var row in AppSettings.dailyBonus2.daily_bonus2_awards)
        {
            var day = int.Parse(row.key);
            var award = dayAward.Create<DailyBonusAwardItem>(awardsContainer)!;
            award.Show(row.key, row.type, row.value);
            if (day == Bonus.day + 1) award.ShowTimer(new Countdown(Bonus.exp_time, AppData.profileData.profile.exp_start).Left, BeginDay);
        }
        for (var i = 0; i < megaAwards.Length; i++)
            if (AppSettings.dailyBonus2.daily_bonus2_awards_mega.ElementAtOrDefault(i) is { } row) megaAwards[i].Show(row.key, row.type, row.value);
            else megaAwards[i].Node.Active = false;
        UpdateStates();
    }

    private void UpdateStates()
    {
        Misc.setProgress(progressBar, Bonus.collect_cnt, CycleLength);
        foreach (var award in Awards)
            if (award is DailyBonusAwardItem)
                award.SetState(award.Key == Bonus.day && !Bonus.collected, award.Key < Bonus.day || (award.Key == Bonus.day && Bonus.collected));
            else
                award.SetState(award.Key == WaitingMega, award.Key <= Bonus.collect_cnt && award.Key != WaitingMega);
        buttonCollect.Active = Awards.Any(static award => award.ready);
        allowClosePopup = !buttonCollect.Active;
    }

    /// <summary>The mega award that was reached last, or the last one of the round before; 0 when none waits.</summary>
    private int WaitingMega => !Bonus.mega ? 0
        : megaAwards.Where(static award => award.Key <= Bonus.collect_cnt).Select(static award => award.Key).DefaultIfEmpty(megaAwards[^1].Key).Max();

    /// <summary>Midnight, while the player is here.</summary>
    private void BeginDay()
    {
        if (Bonus.collected) (Bonus.day, Bonus.collected) = (Bonus.day + 1, false);
        Bonus.exp_time += Day;
        updatePopup();
    }

    private void Take(DailyBonusItem answer, bool isMega)
    {
        var taken = Awards.FirstOrDefault(award => award.ready && award is DailyBonusMegaAwardItem == isMega);
        if (!isMega) Bonus.collected = true;
        (Bonus.collect_cnt, Bonus.mega) = (answer.collect_cnt, answer.mega);
        UpdateStates();
        taken?.Stamp();
        // The player sees the stamp; what he got is shown even if he closes this screen first.
        PopupManager.Instance.Run(async steps =>
        {
            await steps.RealSeconds(DailyBonusAward.StampTime);
            if (!ItemScreen.Reveal(answer, "Daily bonus", "Bonus", Collected)) Collected();
        });

        void Collected()
        {
            EventManager.TriggerEvent("onDailyBonusCollected");
            EventManager.TriggerEvent("onUpdateOffers", new NewOffersEventParam { offers = answer.offers });
        }
    }
}
