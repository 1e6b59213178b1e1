namespace Game;

/// <summary>The best of a leaderboard, dressed as he is.</summary>
public class GloryItem : Component
{
    private readonly HeroMood mood = new();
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

    public void Init(string skin, SlotsData? slots)
    {
        characterContainer.DestroyChildren();
        character = new();
        character.DownloadTask(skin, characterContainer, size, slots, PetSlotTypes.ui);
        mood.Rest();
    }

    protected override void OnUpdate() => mood.Update(character?.anim);
}
