namespace Game;

/// <summary>The quest of the day for watching a video.</summary>
public class ShopAdsQuestLi : ShopVideoLi
{
    public Label coinsText = null!;
    public Label scrollsText = null!;
    public Node buttonShow = null!;
    public Node buttonCollect = null!;

    private QuestData Quest => ShopData.ads_quest_data;

    private QuestItem Definition => (Misc.getQuestById(Quest.qst_id) ?? new()).WithRewards(AppData.profileData.forever_buffs, ShopData.ads_quest_coins);

    private Dictionary<string, string> Id => new() { ["id"] = $"{Quest.qst_id}" };

    public void showAds(Node sender) =>
        AdsManager.ShowAds(() => Request("questViewAds", "quests/view_ads", new() { ["qst_id"] = $"{Quest.qst_id}" }, Id), sender, "Quests");

    public void takeReward() => Request("questReward", "quests/collect_award", new() { ["qst_id"] = $"{Quest.qst_id}" }, Id);

    protected override void OnCreate()
    {
        this.ListenToAnswer("questViewAds", answer =>
        {
            if (answer.Read<QuestAdsViewData>().done && answer.SentNumber("id") == Quest.qst_id && ++Quest.progress >= Quest.limit)
                Quest.state = 1;
            updateData();
        });
        this.ListenToAnswer("questReward", answer =>
        {
            if (answer.SentNumber("id") == Quest.qst_id)
                OnReward(answer.Read<QuestRewardData>());
        });
    }

    public override void updateData()
    {
        coinsText.Text = $"+{Misc.AmountText(Definition.coins)}";
        scrollsText.Text = $"+{Definition.scrolls}";
        buttonShow.Active = Quest.state == 0;
        buttonCollect.Active = Quest.state == 1;
    }

    private void OnReward(QuestRewardData answer)
    {
        if (answer.chest.Length == 0)
            PopupManager.Instance.Open(PopupType.ITEM_SCREEN, new ItemScreenOpenData { items = [ItemScreen.createItem("Coins", Definition.coins)!, ItemScreen.createItem("Scrolls", Definition.scrolls)!] });
        Quest.state = answer.ads_stay ? 0 : 2;
        Shop.UpdateVideos();
    }
}
