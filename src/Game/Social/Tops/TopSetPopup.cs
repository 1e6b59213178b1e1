using Engine.Art;

namespace Game;

/// <summary>The leaderboard of the day or of the present event: what counts, the rewards, and the players.</summary>
public class TopSetPopup : Popup
{
    /// <summary>Seconds before the end in which the server calculates the ranks, so that the list can't be shown.</summary>
    private const int Closing = 5;

    /// <summary>Number of ranks with a reward.</summary>
    private const int Prizes = 3;

    public TopPlayersList topPlayersList = null!;
    public Image topIcon = null!;
    public Label topDescription = null!;

    /// <summary>Describes what counts for this leaderboard.</summary>
    public Label deedText = null!;

    /// <summary>Says what the player lacks to reach the next rank, or how far the leader is ahead.</summary>
    public Label aheadText = null!;

    /// <summary>Replaces an empty list.</summary>
    public Node emptyHint = null!;

    public Label itemDescription = null!;
    public Label setDescription = null!;
    public Image award_1 = null!;
    public Image award_2 = null!;
    public Image award_3 = null!;
    public TimerItem timer = null!;
    public Image awardItemIcon = null!;
    public Label awardItemValue = null!;
    public Change awardItemDiffValue = null!;

    private TopsDailyData top = new();
    private CharacterItemData? awardItem;
    private string eventName = "";

    private string Prize => Misc.getArrayValue(top.win_items ?? [], 0) ?? "";

    public override void OnLoad()
    {
        this.Listen<TopsDailyData>(Init);
        var isEvent = popupData?.Get<TopSetOpenData>() is { typeTops: TopSetOpenData.TypeTops.event_daily };
        networkController?.doRequest("topSetData", isEvent ? "tops/event_daily" : "tops/daily");
    }

    public override void OnShow()
    {
        if (GuideController.Instance is { } guide && !guide.doNextGuideStep(GetPopupConfig()))
            guide.doGuide(GetPopupConfig(), eventName.Length > 0 ? eventName + "_top_open" : "topdaily_open");
    }

    public void onAwardClick(int place)
    {
        if (place > 0) Open(PopupType.CHEST_INFO, new ChestInfoOpenData { chestType = top.win_items![place] });
        else if (awardItem != null) Open(PopupType.ITEM_INFO, new ItemInfoOpenData { itemData = awardItem });
    }

    public void onProfileClick(int id) => Misc.showProfile(id);

    public void showSetInfoPopup() => Open(PopupType.SET_INFO, new SetInfoOpenData { topsDailyData = top });

    private void Init(TopsDailyData answer)
    {
        top = answer;
        if (top.exp_time <= Closing)
        {
            hintsController?.show(JsonLocalization.Localize("Hint.Calculate_topwin"));
            CompleteLoad();
            Close();
            return;
        }
        if (top.keyword == "event") top.keyword = eventName = AppData.profileData.current_event.keyword;
        ShowSubject();
        ShowPrizes();
        topPlayersList.iconName = top.keyword + (top.type.Length > 0 ? "_any" : "");
        var players = top.list ?? [];
        emptyHint.Active = players.Count == 0;
        topPlayersList.myPlace = players.Count > 0 ? top.my_value : -1;
        topPlayersList.list = players;
        aheadText.Text = WhoIsAhead();
        aheadText.Node.Parent?.Active = aheadText.Text.Length > 0;
        CompleteLoad();
    }

    private void ShowSubject()
    {
        timer.updateTime(top.exp_time, () => Close());
        topIcon.Sprite = Assets.Sprite("sprites/Popups/TopDaily/ico_large/" + top.keyword + (top.type.Length > 0 ? "_" + top.type : ""));
        (topDescription.Text, deedText.Text) = eventName.Length > 0
            ? (JsonLocalization.Localize($"TopEvtDaily.{eventName}.title"), JsonLocalization.Localize($"TopEvtDaily.{eventName}.descr"))
            : (Misc.getTopText("Title", top.keyword, top.type), Misc.getTopText("Descr", top.keyword, top.type));
    }

    private void ShowPrizes()
    {
        setDescription.Text = JsonLocalization.Localize($"Item.{Misc.UppercaseFirst(Misc.getSetName(Prize))}_info");
        itemDescription.Text = JsonLocalization.Localize("Item." + Misc.UppercaseFirst(Prize));
        awardItem = Misc.getTopSetItem(Prize);
        if (awardItem is { slottype: var slot, value: var value })
        {
            AddressablesUtility.InstantiateSpriteAsync(award_1, Prize);
            awardItemIcon.Sprite = Assets.Sprite("sprites/icons/" + Misc.getSlotType(slot));
            awardItemValue.Text = Misc.AmountText(value);
            awardItemDiffValue.value = Misc.GetValueChange(slot, value);
        }
        if (top.win_items is [_, var second, var third])
            (award_2.Sprite, award_3.Sprite) = (Misc.GetChestSprite(second), Misc.GetChestSprite(third));
    }

    private string WhoIsAhead()
    {
        var list = top.list ?? [];
        var own = list.FindIndex(static player => player.id == AppData.myId);
        if (own == 0)
            return list.Count > 1 ? JsonLocalization.Localize("Popup.TopSet.Label_leading", Misc.AmountText(list[0].value - list[1].value), list[1].nick) : "";
        var (value, ahead) = own > 0 ? (list[own].value, list[own - 1]) : (Math.Max(0, top.my_value), list.LastOrDefault());
        if (ahead == null) return "";
        var next = JsonLocalization.Localize("Popup.TopSet.Label_ahead", Need(ahead), ahead.nick);
        return own is > 0 and <= Prizes || list.Count <= Prizes ? next : $"{next}\n{JsonLocalization.Localize("Popup.TopSet.Label_prize", Need(list[Prizes - 1]))}";

        string Need(UserListData player) => Misc.AmountText(Math.Max(1, player.value - value));
    }
}
