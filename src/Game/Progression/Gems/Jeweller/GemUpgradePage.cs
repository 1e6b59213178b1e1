namespace Game;

/// <summary>All gems, those alike in one cell, and what the next level of the chosen one brings.</summary>
public class GemUpgradePage : JewelryPage
{
    private List<List<GemItemData>> stacks = [];
    private GemItemData? chosen;

    public LongGrid itemSlotsContainer = null!;
    public Scroll containerScrollRect = null!;
    public UpgradeItemInfo upgradeItemInfo = null!;

    /// <summary>In place of the information until a gem is chosen.</summary>
    public Node previewPanel = null!;

    /// <summary>Who has no gems is told where they come from, in place of the choice.</summary>
    public Node emptyPanel = null!;

    public Node choice = null!;

    public override void Init(GemsPopup screen, JewelryData data)
    {
        base.Init(screen, data);
        upgradeItemInfo.clickInfoButtonAction = _ => ShowInfo();
        this.Listen<ClaimGemData>(_ => Redraw());
        this.Listen<MergeGemData>(_ => Redraw());
        this.Listen<UpgradeGemData>(Celebrate);
    }

    public override void Open()
    {
        Select(null);
        stage.Say("upgrade");
        GuideController.Instance?.doGuide(popup.GetPopupConfig(), "jeweler_upgrade_tab");
    }

    public override void Refresh()
    {
        if (!stage.IsBusy) Redraw();
    }

    /// <summary>Chooses a gem and brings it into view.</summary>
    public void SelectSlotById(int id)
    {
        if (gems.GetById(id) is not { } gem) return;
        Select(gem);
        var index = stacks.FindIndex(stack => stack.Contains(gem));
        containerScrollRect.Offset = Math.Clamp(itemSlotsContainer.TopOf(index) - containerScrollRect.Node.Height / 2, 0, containerScrollRect.End);
    }

    public void ShowInfo() =>
        popup.Open(PopupType.GEM_INFO, new GemInfoOpenData { gemData = chosen!, gemsHandlerData = gems });

    private void Select(GemItemData? gem)
    {
        stage.Skip();
        chosen = gem;
        Redraw();
    }

    /// <summary>An upgraded gem leaves its stack where it stands, as the collection keeps its order.</summary>
    private void Redraw()
    {
        stacks = [.. gems.gems.GroupBy(static gem => (gem.keyword, gem.rarity, gem.level, gem.is_binded)).Select(static alike => alike.ToList())];
        // It may be used up.
        if (chosen != null) chosen = gems.GetById(chosen.id);
        choice.Active = stacks.Count > 0;
        emptyPanel.Active = !choice.Active;
        previewPanel.Active = chosen == null;
        upgradeItemInfo.Node.Active = chosen != null;
        if (chosen != null) upgradeItemInfo.gemData = chosen;
        if (Node.Active) stage.Show(chosen);
        itemSlotsContainer.Show(stacks.Count, Fill);
    }

    private void Fill(Node node, int index)
    {
        var (cell, stack) = (node.Get<ItemSlot>()!, stacks[index]);
        node.Name = $"Gem_{stack[0].id}";
        cell.SetGems(stack);
        cell.gemSelected = chosen != null && stack.Contains(chosen);
        cell.onClickAction = () => Select(stack[0]);
    }

    /// <summary>The figures change when he has tapped.</summary>
    private void Celebrate(UpgradeGemData answer)
    {
        if (!Node.Active || gems.GetById(answer.id) is not { level: > 0 } gem)
        {
            Redraw();
            return;
        }
        var before = new GemItemData { keyword = gem.keyword, rarity = gem.rarity, level = gem.level - 1 };
        var gain = AppSettings.gems.GetSkillPercent(gem) - AppSettings.gems.GetSkillPercent(before);
        stage.Polish(Misc.percentText(gain, "+0.##"), () =>
        {
            if (chosen?.id == gem.id) chosen = gem;
            Redraw();
            SoundManager.Instance?.Play("Star_get");
            stage.Say(gem.level == AppSettings.gems.gems_max_level ? "best" : "better");
        });
    }
}
