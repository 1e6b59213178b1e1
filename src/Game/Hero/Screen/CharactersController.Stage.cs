namespace Game;

/// <summary>The hero himself, large and alive.</summary>
public partial class CharactersController
{
    /// <summary>His pet comes so much closer than elsewhere, and is so much smaller, or it would sit behind the slots.</summary>
    private const float PetShift = 150, PetScale = 0.62f;

    /// <summary>One that flies would be in his face: it keeps above his horn.</summary>
    private const float FlyingPetShift = 76, FlyingPetRise = 112;

    private readonly Character character = new();
    private readonly HeroGestures gestures = new();

    /// <summary>The ground under his feet.</summary>
    public Node characterPanel = null!;

    /// <summary>The hero and the pedestal under him, which are scaled together.</summary>
    public Node pedestal = null!;

    /// <summary>The room between the slots.</summary>
    public Node stage = null!;

    /// <summary>A light behind him that bursts out each time it is switched on.</summary>
    public Node shine = null!;

    private List<CharacterItemData> WornSkins => characterData.skins.FindAll(static skin => skin.is_wearing);

    public void OnClickHero() => gestures.PlayNextTrick(character.anim);

    protected override void OnUpdate()
    {
        gestures.Update(character.anim);
        character.Fit(pedestal, stage.Width, stage.Height / 2 - pedestal.Y);
    }

    private void Dress()
    {
        var skin = characterData.profile is { skin.Length: > 0 } known ? known.skin : AppData.profileData.profile.skin;
        character.DownloadTask(skin, characterPanel, 1, playerParams.slots, PetSlotTypes.ui, WornSkins);
    }

    private void ShowHero()
    {
        Dress();
        character.shiftPetSlot(PetShift);
        if (character.slot("pet_slot_UI") is { } air) (air.X, air.Y) = (air.X - FlyingPetShift, air.Y + FlyingPetRise);
        foreach (var place in new[] { character.slot("pet_slot_UI"), character.slot("pet_slot_ground_UI") })
        {
            place?.Scale = PetScale;
            place?.ToFront();
        }
        character.anim?.Event.Set(SoundManager.PlayCue);
        gestures.ScheduleIdleGesture();
    }

    private void Celebrate(HeroSlot? slot)
    {
        soundManager?.Play("Wear");
        character.anim?.Play("lvl_up");
        shine.Active = false;
        shine.Active = true;
        slot?.PlayPop();
    }
}
