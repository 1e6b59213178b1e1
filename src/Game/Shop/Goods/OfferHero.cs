namespace Game;

/// <summary>The player's hero in what is offered, as large as the place allows.</summary>
public class OfferHero : Component
{
    private readonly Character character = new();

    public Node ground = null!;

    public void Dress(SlotsData? slots, List<CharacterItemData>? skins = null) =>
        character.DownloadTask(AppData.profileData.profile.skin, ground, 1, slots, PetSlotTypes.ui, skins);

    protected override void OnUpdate() => character.Fit(ground, Node.Width, Node.Height);
}
