namespace Game;

/// <summary>The sockets of the item.</summary>
public partial class ItemInfoPopup
{
    public Node gemsContainer = null!;
    public Template gemSelectSlotPrefab = null!;

    private void UpdateGems()
    {
        info.itemSlot.UpdateGems();
        ShowSockets();
    }

    private void ShowSockets()
    {
        gemsContainer.DestroyChildren();
        for (var i = 0; i < itemData.gems.vars.Count; i++)
            if (gemSelectSlotPrefab.Create<GemItemSelect>(gemsContainer) is { } socket) Fill(socket, itemData.gems.vars[i], i);
    }

    private void Fill(GemItemSelect view, CharacterItemGemVars socket, int index)
    {
        var gem = socket.id != 0 ? gemsHandlerData?.GetById(socket.id) : null;
        view.Show(socket, gem);
        var canFill = isPlayer && socket.id == 0 && gemsHandlerData?.HasFree(socket.name) == true;
        view.addLabel?.Active = canFill;
        view.setButton?.Interactable = socket.name != "default";
        view.setButton?.Click.Set(() =>
        {
            if (isPlayer && (gem != null || canFill))
                Open(PopupType.SLOT_GEMS, new SlotGemsOpenData(socket.name, gem, itemData, index));
            else if (gem != null)
                Open(PopupType.GEM_INFO, new GemInfoOpenData { gemData = gem });
            else
                HintsController.Instance?.show(JsonLocalization.Localize(isPlayer ? "Hint.No_gem_player" : "Hint.No_gem_enemy"));
        });
    }
}
