using Engine.Effects;

namespace Game;

/// <summary>The effect of an item that breaks, and the parts that are left.</summary>
public class Recycled : Component
{
    public ItemSlot item = null!;
    public ValuePad parts = null!;
    public Particles splinters = null!;

    public static Recycled? Create(Node parent) => Layouts.Find("Hero/Bag/Recycled")?.Create<Recycled>(parent);

    public void Show(CharacterItemData recycledItem, WorkshopPartData? part)
    {
        item.itemData = recycledItem;
        item.isNew = false;
        splinters.Color = Layouts.Color(recycledItem.rarity);
        parts.Node.Active = part != null;
        if (part != null)
            parts.stringData = $"{part.key}:{part.add}";
        SoundManager.Instance?.Play("Recycle");
    }
}
