namespace Game;

/// <summary>The player's hero in what is offered, as large as the place allows.</summary>
public class OfferHero : Component
{
    /// <summary>The room that the hero takes with a long weapon, and his pet before him.</summary>
    private const float HeroWidth = 420, PetWidth = 130, HeroHeight = 500;

    private readonly Character character = new();

    public Node ground = null!;

    public void Dress(SlotsData? slots, List<CharacterItemData>? skins = null) =>
        character.DownloadTask(AppData.profileData.profile.skin, ground, 1, slots, PetSlotTypes.ui, skins);

    protected override void OnUpdate()
    {
        var pet = character.pet != null ? PetWidth : 0;
        ground.Scale = MathF.Min(Node.Width / (HeroWidth + pet), Node.Height / HeroHeight);
        ground.X = ground.Scale * pet / 2;
    }
}
