namespace Game;

/// <summary>Merges two equal gems of the highest level into a rarer one. This can fail; a scroll raises the chance.</summary>
public class GemMergePage : JewelryPage
{
    private GemItemData? first;
    private GemItemData? second;

    public ItemSlot gemSlotFirst = null!;
    public ItemSlot gemSlotSecond = null!;
    public ItemSlot resultItemSlot = null!;

    /// <summary>Shown until two gems are chosen.</summary>
    public Node resultEmptyPanel = null!;

    /// <summary>Grey if the player has no gems to merge.</summary>
    public Node chooseButton = null!;

    public Node resultPanel = null!;
    public Label chanceBaseText = null!;
    public Label chanceAdvanceText = null!;
    public Node arrowPercentMerge = null!;
    public Image keywordImage = null!;
    public Label keywordText = null!;
    public Label currentPercentText = null!;
    public Label resultPercentText = null!;
    public Label riskText = null!;
    public ScrollSlot scrollSlot = null!;
    public PriceList priceList = null!;

    /// <summary>Rarity of the scroll to be used, "" for none.</summary>
    public string SelectedScroll { get; private set; } = "";

    public override void Init(GemsPopup screen, JewelryData data)
    {
        base.Init(screen, data);
        this.Listen<MergeGemData>(ShowMerge);
        riskText.Text = JsonLocalization.Localize("Popup.Gems.Label_risk", AppSettings.gems.gems_merge_fail_levels);
        Clear();
    }

    public override void Open()
    {
        Refresh();
        ShowStage();
        stage.Say("merge");
        GuideController.Instance?.doGuide(popup.GetPopupConfig(), "jeweler_merge_tab");
    }

    /// <summary>Clears the choice if one of its gems can't be merged any more, as it was put into a socket or recycled.</summary>
    public override void Refresh()
    {
        chooseButton.Child<Box>("Surface")?.Fill = Layouts.Color(FindMergeable().Count > 0 ? "orange" : "grey");
        if (first == null || second == null || (Owns(first) && Owns(second) && Misc.CanMerge(first, second)))
            return;
        Clear();
        if (!stage.IsBusy)
            ShowStage();
    }

    public void ClickGemSlot()
    {
        var mergeable = FindMergeable();
        if (mergeable.Count == 0)
            ShowNoGemsHint();
        else
            popup.Open(PopupType.GEM_SELECT, new GemSelectOpenData { gemItemDatas = mergeable, selectGemsIdAction = SelectGemsMerge });
    }

    public void ClickScrollSlot() => popup.Open(PopupType.SCROLL_CHOICE,
        new ScrollChoiceOpenData { selectScrollAction = SelectScroll, scrolls = jewelry!.scrolls, activeSlot = SelectedScroll });

    /// <summary>Chooses a gem, and finds the second one for it.</summary>
    public void SelectGemsMerge(GemItemData gem)
    {
        if (gems.GetById(gem.id) is not { } own || FindPartner(own) is not { } partner)
        {
            ShowNoGemsHint();
            return;
        }
        (first, second) = (own, partner);
        var result = new GemItemData { keyword = own.keyword, rarity = Misc.GetNextRarity(own.rarity) };
        (resultEmptyPanel.Active, resultPanel.Active) = (false, true);
        gemSlotFirst.SetGems([own]);
        gemSlotSecond.SetGems([partner]);
        resultItemSlot.SetGems([result]);
        gemSlotFirst.isNew = gemSlotSecond.isNew = false;
        keywordImage.Sprite = Misc.GetStatSprite(own.keyword);
        keywordText.Text = JsonLocalization.Localize("Gem.Label_" + own.keyword);
        currentPercentText.Text = Percent(own);
        var best = new GemItemData { keyword = own.keyword, rarity = result.rarity, level = AppSettings.gems.gems_max_level };
        resultPercentText.Text = $"{Percent(result)} – {Percent(best)}";
        priceList.Show(Misc.GetGemPrice(result.rarity));
        ShowChance();
        ShowStage();

        static string Percent(GemItemData gem) => Misc.PercentText(AppSettings.gems.GetSkillPercent(gem));
    }

    public void SelectScroll(string rarity)
    {
        SelectedScroll = rarity;
        scrollSlot.SetRarity(rarity);
        ShowChance();
    }

    public void Merge()
    {
        if (first == null || second == null)
            return;
        var (id1, id2) = ($"{first.id}", $"{second.id}");
        var form = new Dictionary<string, string> { ["id1"] = id1, ["id2"] = id2 };
        if (SelectedScroll.Length > 0)
            form["scroll"] = SelectedScroll;
        NetworkController.Instance?.doRequest("mergeGem", "hero/merge_gems", form,
            sendData: new() { ["idFirst"] = id1, ["idSecond"] = id2 }, spendResources: priceList.needResources);
    }

    private static void ShowNoGemsHint() => HintsController.Instance?.show(JsonLocalization.Localize("Hint.No_merge_gems"));

    private List<GemItemData> FindMergeable() => gems.gems.FindAll(gem => FindPartner(gem) != null);

    private GemItemData? FindPartner(GemItemData gem) => gems.gems.Find(other => Misc.CanMerge(gem, other));

    private bool Owns(GemItemData gem) => gems.GetById(gem.id) == gem;

    private void Clear()
    {
        (first, second) = (null, null);
        (resultEmptyPanel.Active, resultPanel.Active) = (true, false);
        foreach (var slot in new[] { gemSlotFirst, gemSlotSecond, resultItemSlot })
            slot.emptySlot("gem");
        SelectScroll("");
    }

    private void ShowStage()
    {
        if (Node.Active)
            stage.Show(first, second);
    }

    private void ShowChance()
    {
        if (first == null)
            return;
        chanceBaseText.Text = Misc.PercentText(Misc.GetMergeChance(first.rarity, ""));
        chanceAdvanceText.Text = Misc.PercentText(Misc.GetMergeChance(first.rarity, SelectedScroll));
        chanceAdvanceText.Node.Active = arrowPercentMerge.Active = SelectedScroll.Length > 0;
    }

    /// <summary>Shows the result after the jeweller's animation. The gems have already been changed.</summary>
    private void ShowMerge(MergeGemData answer)
    {
        if (answer.doNotShowScreen || !Node.Active)
        {
            Clear();
            ShowStage();
            return;
        }
        var lowered = gems.GetById(answer.idFirst);
        var (kind, before, after) = answer.IsFailed
            ? ("gemMergeFail", new GemItemData { keyword = lowered!.keyword, rarity = lowered.rarity, level = AppSettings.gems.gems_max_level }, lowered)
            : ("gemMergeSuccess", new GemItemData { keyword = answer.gem!.keyword, rarity = Misc.GetPrevRarity(answer.gem.rarity) }, answer.gem);
        stage.Merge(answer.IsSucces, () =>
        {
            Clear();
            ShowStage();
            // The tutorial needs a visible screen, so this waits for the player's return.
            popup.OnReturn = () => AfterMerge(answer.IsSucces);
            popup.Open(PopupType.ITEM_SCREEN, ItemScreenPopup.CreateScreenData(kind, new[] { before, after }, null));
        });
    }

    private void AfterMerge(bool succeeded)
    {
        if (succeeded)
        {
            stage.React("cheer", "merged");
            return;
        }
        stage.Say("failed");
        GuideController.Instance?.doGuide(popup.GetPopupConfig(), "gem_merge_fail");
    }
}
