namespace Game.Hero;

/// <summary>Where a hero's pet is seen.</summary>
public enum PetSlotTypes
{
    /// <summary>Beside the hero, whom it follows.</summary>
    battle = 0,

    /// <summary>Where there is room for it on a screen: on the ground, or in the air.</summary>
    ui = 1,

    none = 2,
}
