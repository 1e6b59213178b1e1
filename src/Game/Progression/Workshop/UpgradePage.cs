namespace Game;

/// <summary>All that can be improved, and what the next star or level of the chosen thing brings.</summary>
public class UpgradePage : WorkshopPage
{
    private List<object> things = [];
    private object? chosen;

    public LongGrid itemsContainer = null!;
    public Scroll list = null!;
    public UpgradeItemInfo upgradeItemInfo = null!;

    /// <summary>In place of the information until something is chosen.</summary>
    public Node review = null!;

    /// <summary>Who has nothing to improve is told where it comes from, in place of the choice.</summary>
    public Node emptyPanel = null!;

    public Node choice = null!;

    public override void Init(WorkshopController controller)
    {
        base.Init(controller);
        var data = controller.workshopData;
        things = [.. data.runes, .. data.pets, .. ItemSelectPopup.reorderItems(data.items!)];
        upgradeItemInfo.clickInfoButtonAction = _ => controller.ClickInfoButton(upgradeItemInfo.itemData!);
        this.Listen<WorkshopUpgradeItemData>(Celebrate);
    }

    public override void Open()
    {
        choice.Active = things.Count > 0;
        emptyPanel.Active = !choice.Active;
        itemsContainer.Show(things.Count, Fill);
        Select(null);
        stage.Say("upgrade");
    }

    /// <summary>Chooses a thing by the name of its cell, "Item_12", "Rune_rune_stun" or "Pet_pet_wolf", and brings it into view.</summary>
    public void ShowThing(string name)
    {
        var index = things.FindIndex(thing => NameOf(thing) == name);
        if (index < 0 || !Node.Active) return;
        Select(things[index]);
        list.Offset = Math.Clamp(itemsContainer.TopOf(index) - list.Node.Height / 2, 0, list.End);
    }

    private static string NameOf(object thing) => thing switch
    {
        RuneItemData rune => "Rune_" + rune.key,
        PetItemData pet => "Pet_" + pet.key,
        _ => $"Item_{((CharacterItemData)thing).id}",
    };

    private static void Show(ItemSlot cell, object thing)
    {
        switch (thing)
        {
            case RuneItemData rune: (cell.runeData, cell.weared) = (rune, rune.is_wearing); break;
            case PetItemData pet: (cell.petData, cell.weared) = (pet, pet.is_wearing); break;
            case CharacterItemData item: (cell.itemData, cell.weared) = (item, item.is_wearing); break;
        }
    }

    private void Fill(Node node, int index)
    {
        var (cell, thing) = (node.Get<ItemSlot>()!, things[index]);
        node.Name = NameOf(thing);
        Show(cell, thing);
        cell.selected = thing == chosen;
        cell.onClickAction = () => Select(thing);
    }

    private void Select(object? thing)
    {
        stage.Skip();
        chosen = thing;
        Redraw();
    }

    private void Redraw()
    {
        review.Active = chosen == null;
        upgradeItemInfo.Node.Active = chosen != null;
        switch (chosen)
        {
            case RuneItemData rune: upgradeItemInfo.runeData = rune; break;
            case PetItemData pet: upgradeItemInfo.petData = pet; break;
            case CharacterItemData item: upgradeItemInfo.itemData = item; break;
        }
        stage.ShowThing(chosen == null ? null : cell => Show(cell, chosen));
        stage.thing.onClickAction = upgradeItemInfo.onShowInfoClick;
        itemsContainer.Show(things.Count, Fill);
    }

    /// <summary>The figures change when the hammer has fallen.</summary>
    private void Celebrate(WorkshopUpgradeItemData upgraded)
    {
        var name = upgraded.rune.Length > 0 ? "Rune_" + upgraded.rune : upgraded.pet.Length > 0 ? "Pet_" + upgraded.pet : $"Item_{upgraded.item_id}";
        if (chosen == null || NameOf(chosen) != name || !Node.Active) return;
        var gain = upgraded.item_id > 0 ? $"+{upgraded.gain}" : JsonLocalization.Localize("ItemScreen.Label_level", upgraded.new_lvl);
        stage.Strike(gain, () =>
        {
            Redraw();
            SoundManager.Instance?.Play("Star_get");
            stage.React("", upgradeItemInfo.isUpgradable ? "better" : "best");
        });
    }
}
