namespace Game;

/// <summary>A player's hero, standing on a pedestal or podium.</summary>
public class GloryItem : Component
{
    /// <summary>Width of a step of the podium from which there is room for a pet beside the hero.</summary>
    private const float MinWidthWithPet = 330;

    private readonly HeroGestures gestures = new();

    public Node characterContainer = null!;

    /// <summary>Scale; 1 is the size of the drawing.</summary>
    public float size
    {
        get;
        set
        {
            field = value;
            character?.setScale(value);
        }
    } = 1;

    public Character? character { get; private set; }

    /// <param name="skins">The player's own skins. Those of other players are part of their slots.</param>
    public void Init(string skin, SlotsData? slots, List<CharacterItemData>? skins = null)
    {
        characterContainer.DestroyChildren();
        character = new();
        character.DownloadTask(skin, characterContainer, size, slots, PetSlotTypes.ui, skins);
        gestures.ScheduleIdleGesture();
    }

    protected override void OnUpdate()
    {
        gestures.Update(character?.anim);
        // Without a height, as on the podium, the hero keeps its scale: weapons may reach over to the next step.
        if (Node.Width > 0 && Node.Height > 0)
            character?.Fit(characterContainer, Node.Width, Node.Height / 2 - characterContainer.Y);
        else
            character?.PetIsClose = Node.Width < MinWidthWithPet;
    }
}
