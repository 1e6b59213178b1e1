using Game.Progression;
using Game.Ui;

namespace Game.Hero;

/// <summary>"onItemUpdated": the rune or the pet that changed.</summary>
public class ItemUpdateEventParam : ISimpleEventParam
{
    public RuneItemData? rune;
    public PetItemData? pet;
}
