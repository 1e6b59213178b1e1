namespace Game;

/// <summary>The best of a leaderboard, dressed as he is.</summary>
public class GloryItem : Component
{
    private readonly HeroMood mood = new();

    public Node characterContainer = null!;

    /// <summary>1 is as large as drawn.</summary>
    public float size = 1;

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
