using Engine.Effects;

namespace Game;

/// <summary>An item that goes to pieces in the bag.</summary>
public class Recycled : Component
{
    public ItemSlot item = null!;
    public ValuePad parts = null!;
    public Particles splinters = null!;

    public void Show(CharacterItemData thing, WorkshopPartData? part)
    {
        item.itemData = thing;
        item.isNew = false;
        splinters.Color = Layouts.Color(thing.rarity);
        parts.Node.Active = part != null;
        if (part != null) parts.stringData = $"{part.key}:{part.add}";
        SoundManager.Instance?.Play("Recycle");
    }
}
