namespace Game;

/// <summary>The hero himself, large and alive.</summary>
public partial class CharactersController
{
    /// <summary>His pet comes so much closer than elsewhere, and is so much smaller, or it would sit behind the slots.</summary>
    private const float PetNearer = 150, PetSize = 0.62f;

    /// <summary>One that flies would be in his face: it keeps above his horn.</summary>
    private const float WingsAside = 76, WingsHigher = 112;

    private readonly Character character = new();
    private readonly HeroGestures mood = new();

    /// <summary>The ground under his feet.</summary>
    public Node characterPanel = null!;

    /// <summary>The hero and the pedestal under him, which are scaled together.</summary>
    public Node pedestal = null!;

    /// <summary>The room between the slots.</summary>
    public Node stage = null!;

    /// <summary>A light behind him that bursts out each time it is switched on.</summary>
    public Node shine = null!;

    private List<CharacterItemData> WornSkins => characterData.skins.FindAll(static skin => skin.is_wearing);

    public void OnClickHero() => mood.PlayNextTrick(character.anim);

    protected override void OnUpdate()
    {
        mood.Update(character.anim);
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
        character.shiftPetSlot(PetNearer);
        if (character.slot("pet_slot_UI") is { } air) (air.X, air.Y) = (air.X - WingsAside, air.Y + WingsHigher);
        foreach (var place in new[] { character.slot("pet_slot_UI"), character.slot("pet_slot_ground_UI") })
        {
            place?.Scale = PetSize;
            place?.ToFront();
        }
        character.anim?.Event.Set(SoundManager.PlayCue);
        mood.ScheduleIdleGesture();
    }

    private void Rejoice(HeroSlot? slot)
    {
        soundManager?.Play("Wear");
        character.anim?.Play("lvl_up");
        shine.Active = false;
        shine.Active = true;
        slot?.Pop();
    }
}
