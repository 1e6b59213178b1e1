namespace Game;

/// <summary>An award for each day on which the player comes, and a bigger one for each week of them.</summary>
public class DailyBonusPopup : Popup
{
    private const int CycleLength = 28;
    private const int Day = 24 * 60 * 60;

    public Node awardsContainer = null!;
    public Template dayAward = null!;

    /// <summary>At first as many as there is room for, then one for each row of the configuration.</summary>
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
        var count = AppSettings.dailyBonus2.daily_bonus2_awards_mega.Count;
        foreach (var spare in megaAwards.Skip(count)) spare.Node.Active = false;
        megaAwards = [.. megaAwards.Take(count)];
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
            Show(award, row);
            if (day == Bonus.day + 1) award.ShowTimer(new Countdown(Bonus.exp_time, AppData.profileData.profile.exp_start).Left, BeginDay);
        }
        foreach (var (award, row) in megaAwards.Zip(AppSettings.dailyBonus2.daily_bonus2_awards_mega)) Show(award, row);
        UpdateStates();

        static void Show(DailyBonusAward award, SettingsDailyBonusAwardItem row)
        {
            var (type, value) = row.For(Bonus.owned.Contains(row.value));
            award.Show(row.key, type, Bonus.ValueOf(type, value));
        }
    }

    private void UpdateStates()
    {
        Misc.setProgress(progressBar, Bonus.collect_cnt, CycleLength);
        var waiting = WaitingMegas;
        foreach (var award in Awards)
            if (award is DailyBonusAwardItem)
                award.SetState(award.Key == Bonus.day && !Bonus.collected, award.Key < Bonus.day || (award.Key == Bonus.day && Bonus.collected));
            else
                award.SetState(waiting.Count > 0 && award.Key == waiting[0], award.Key <= Bonus.collect_cnt && !waiting.Contains(award.Key));
        buttonCollect.Active = Awards.Any(static award => award.ready);
        allowClosePopup = !buttonCollect.Active;
    }

    /// <summary>By their keys, the next one first. If the server doesn't name them, it is the one that was reached last, maybe in the round before.</summary>
    private List<int> WaitingMegas => Bonus switch
    {
        { mega: false } => [],
        { mega_keys.Count: > 0 } => Bonus.mega_keys,
        _ => [megaAwards.Select(static award => award.Key).LastOrDefault(static key => key <= Bonus.collect_cnt, megaAwards.LastOrDefault()?.Key ?? 0)],
    };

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
        UpdateStates();
        taken?.Stamp();
        // The player sees the stamp; what he got is shown even if he closes this screen first.
        PopupManager.Instance.Run(async steps =>
        {
            await steps.RealSeconds(DailyBonusAward.StampTime);
            if (!ItemScreen.Reveal(answer, "", "", Collected, addValues: false)) Collected();
        });

        void Collected()
        {
            EventManager.TriggerEvent("onDailyBonusCollected");
            EventManager.TriggerEvent("onUpdateOffers", new NewOffersEventParam { offers = answer.offers });
        }
    }
}
