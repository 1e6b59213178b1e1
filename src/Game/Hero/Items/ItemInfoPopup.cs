namespace Game;

/// <summary>An item in full. The player can put on his own ones, break them into parts and fill their sockets.</summary>
public partial class ItemInfoPopup : Popup, IGuidedScreen
{
    private const float FooterHeight = 84;

    private CharacterItemData itemData = new();
    private GemsHandlerData? gemsHandlerData;

    /// <summary>The item is the player's own to deal with.</summary>
    private bool isPlayer;

    public Label nameText = null!;
    public Node footer = null!;
    public Node wearButton = null!;
    public Node wearLockLabel = null!;
    public LocalizedText lockLevelText = null!;
    public Node wearedLabel = null!;
    public Button recycleButton = null!;

    private ItemInfo info => Node.Below<ItemInfo>()!;

    private bool HasGems => itemData.gems.vars.Exists(static socket => socket.id > 0);

    public override void OnLoad()
    {
        this.Listen<GemBindData>(_ => UpdateGems());
        this.Listen<GemUnbindData>(_ => UpdateGems());
        this.Listen<GemDiffuseData>(_ => ShowSockets());
        OnUpdateData();
        CompleteLoad();
    }

    public override void OnUpdateData()
    {
        if (popupData?.Get<ItemInfoOpenData>() is { } data)
            (itemData, gemsHandlerData, isPlayer) = (data.itemData, data.gemsHandlerData, data.isShowButton);
        // What is only shown is new to nobody.
        if (!isPlayer) itemData.is_new = false;
        nameText.Text = Misc.getItemName(itemData);
        info.updateInfo(itemData, isPlayer && itemData.is_wearing);
        ShowButtons();
        ShowSockets();
    }

    public override void OnShow() => GuideController.Instance?.doNextGuideStep(GetPopupConfig());

    public void Wear()
    {
        if (AppData.profileData.profile.level < itemData.level_wmin)
            HintsController.Instance?.show(JsonLocalization.Localize("Popup.Character.Label_low_level", itemData.level_wmin));
        else
        {
            var id = itemData.id.ToString();
            networkController?.doRequest("wearCharacterItem", "hero/wear_item", new() { ["id"] = id }, sendData: new() { ["idWear"] = id });
        }
        closePopup();
    }

    public void Recycle()
    {
        if (HasGems)
        {
            HintsController.Instance?.show(JsonLocalization.Localize("Hint.Need_unbind_gem"));
            return;
        }
        EndGuide();
        if (itemData.rarity is "legendary" or "alien")
            Open(PopupType.ITEM_RECYCLE, new ItemRecycleOpenData { itemData = itemData, action = Break });
        else Break();
    }

    private void Break()
    {
        var id = itemData.id.ToString();
        networkController?.doRequest("breakItemToParts", "hero/break_into_parts", new() { ["id"] = id },
            sendData: new() { ["idBreak"] = id, ["rarity"] = itemData.rarity });
        closePopup();
    }

    private void ShowButtons()
    {
        var (worn, locked) = (itemData.is_wearing, itemData.locked);
        if (footer.Active != isPlayer) Node.Height += isPlayer ? FooterHeight : -FooterHeight;
        footer.Active = isPlayer;
        wearButton.Active = !worn && !locked;
        recycleButton.Node.Active = !worn;
        wearedLabel.Active = worn;
        wearLockLabel.Active = locked && !worn;
        lockLevelText.setValue(itemData.level_wmin.ToString());
    }
}
