namespace Game;

/// <summary>
/// The way into the mine. It asks the server how the mine stands: a battle that runs, or an award that waits, is shown
/// instead of it.
/// </summary>
public partial class MineBattleJoinPopup : MinePopup
{
    /// <summary>The way down, and how deep each level lies.</summary>
    public Node levels = null!;
    public Node depths = null!;
    public Template level = null!;
    public Template depth = null!;

    public Node energyPanel = null!;
    public Label energyPriceText = null!;
    public Button battleButton = null!;

    public void onBattleClick()
    {
        // Whoever has to buy energy first is led on from there.
        LocalStorageController.session.Set("gameType", "mine");
        networkController?.doRequest("mineBattleJoinData", "mine/play");
    }

    public override void OnLoad()
    {
        this.ListenToAnswer("mineBattleData", answer => Begin(answer.Read<MineData>()));
        this.ListenToAnswer("mineSetKey", answer =>
        {
            mineData.attached_key = answer.Echo("key");
            DrawKey();
        });
        this.ListenToAnswer("mineBattleJoinData", answer => Play(answer.Read<MineBattleJoinData>()));
        networkController?.doRequest("mineBattleData", "mine");
    }

    public override void OnShow() => GuideController.Instance?.doNextGuideStep(GetPopupConfig());

    public override void closePopup(Node? sender = null)
    {
        LocalStorageController.session.Set("gameType", "");
        base.closePopup(sender);
    }

    private void Begin(MineData data)
    {
        mineData = data;
        TellState(data.state, data.timeleft);
        if (data.state is "play" or "fin")
        {
            GoOn(data.state == "play" ? PopupType.MINE_BATTLE : PopupType.MINE_BATTLE_FINISH);
            return;
        }
        DrawWay();
        DrawAwards();
        DrawKey();
        var price = AppSettings.global.energy_spending.mine;
        energyPanel.Active = price > 0;
        energyPriceText.Text = price.ToString();
        CompleteLoad();
        DrawProgress();
    }

    private void DrawWay()
    {
        foreach (var list in new[] { levels, depths }) list.DestroyChildren();
        for (var number = 1; number <= AppSettings.gems.mine_bosses_pools.Length; number++)
        {
            level.Create<MineLevel>(levels)?.Show(number, AppSettings.gems.mine_bosses_pools[number - 1].Split(',')[0]);
            depth.Create(depths).Find("Number")?.Get<Label>()?.Text = number.ToString();
        }
    }

    private void Play(MineBattleJoinData answer)
    {
        if (answer.state != "play") return;
        LocalStorageController.session.Set("gameType", "");
        (mineData.state, mineData.timeleft, mineData.bonus) = (answer.state, answer.timeleft, answer.bonus);
        TellState(answer.state, answer.timeleft);
        GoOn(PopupType.MINE_BATTLE);
    }

    private void GoOn(PopupType screen) => PopupManager.Instance.OpenTogether(() =>
    {
        Open(screen, new MineBattleOpenData { mineData = mineData });
        Close();
    });
}
