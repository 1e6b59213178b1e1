namespace Game;

/// <summary>Somebody who stands on a pedestal, dressed as he is.</summary>
public class GloryItem : Component
{
    private readonly HeroGestures mood = new();
    private float _size = 1;

    public Node characterContainer = null!;

    /// <summary>1 is as large as drawn.</summary>
    public float size
    {
        get => _size;
        set
        {
            _size = value;
            character?.setScale(value);
        }
    }

    public Character? character { get; private set; }

    /// <param name="skins">The player's own: the looks of others come with their slots.</param>
    public void Init(string skin, SlotsData? slots, List<CharacterItemData>? skins = null)
    {
        characterContainer.DestroyChildren();
        character = new();
        character.DownloadTask(skin, characterContainer, size, slots, PetSlotTypes.ui, skins);
        mood.ScheduleIdleGesture();
    }

    protected override void OnUpdate()
    {
        mood.Update(character?.anim);
        // On the steps of a podium, places without a size, a weapon may reach over to the neighbour.
        if (Node.Width > 0 && Node.Height > 0) character?.Fit(characterContainer, Node.Width, Node.Height / 2 - characterContainer.Y);
    }
}
