namespace Game;

/// <summary>Shows the player's hero in offered items or skins, as large as the node allows.</summary>
public class OfferHero : Component
{
    private readonly Character character = new();

    public Node ground = null!;

    public void Dress(SlotsData? slots, List<CharacterItemData>? skins = null) =>
        character.DownloadTask(AppData.profileData.profile.skin, ground, 1, slots, PetSlotTypes.ui, skins);

    protected override void OnUpdate() => character.Fit(ground, Node.Width, Node.Height);
}
