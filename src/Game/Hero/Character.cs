using Engine.Animation;
using Engine.Art;

namespace Game;

/// <summary>
/// A hero, enemy or bot as it is seen: its model, dressed with what it wears, with its pet. Whoever shows one makes it,
/// keeps it, and gives it something else to wear or to be. All measures are units of the screen.
/// </summary>
public partial class Character
{
    /// <summary>The model for a word that none is drawn for.</summary>
    private const string DefaultSkin = "gorvin";

    private List<CharacterItemData>? skins;
    private Node? parent;
    private Animator? hitPlayerAnim;

    /// <summary>The model on the screen. Its origin is the ground between its feet.</summary>
    public Node? character { get; private set; }

    /// <summary>What the fighters drive; a model without clips has none.</summary>
    public Animator? anim { get; private set; }

    /// <summary>The model's word.</summary>
    public string skin { get; private set; } = "";

    public SlotsData? slotsData { get; private set; }

    /// <summary>The size of the stage that it stands on.</summary>
    public float scaleKoef { get; set; } = 1;

    /// <summary>How far the next model hangs above the ground that it stands on.</summary>
    public float offsetY { get; set; }

    /// <summary>The ground under the model, and the room that its body takes there.</summary>
    public Node? groundCheck { get; private set; }

    public float bodySizeX => (groundCheck?.Width ?? 0) / 2 * ModelScale;

    public float bodySizeY => (groundCheck?.Height ?? 0) / 2 * ModelScale;

    /// <summary>The back's distance from the origin.</summary>
    public float rearPosition => -bodySizeX;

    private float ModelScale => MathF.Abs(character?.ScaleY ?? 1) * scaleKoef;

    // All art is at hand: when one of these three returns, the hero is dressed.

    /// <summary>Shows the model under its parent, dressed. A model that is there already goes on with what it does.</summary>
    /// <param name="scale">1 is as large as drawn: the hero is 430 units high.</param>
    /// <param name="skins">The worn skins, whose looks go before those of the items.</param>
    public void DownloadTask(string skin, Node parent, float scale, SlotsData? slotsData,
        PetSlotTypes petSlotType = PetSlotTypes.battle, List<CharacterItemData>? skins = null)
    {
        var isNew = skin != this.skin || parent != this.parent || character is not { Exists: true };
        (this.skin, this.parent, this.slotsData, this.skins, this.petSlotType) = (skin, parent, slotsData, skins, petSlotType);
        if (isNew) CreateModel(parent);
        setScale(scale);
        Dress();
    }

    /// <summary>Other skins, or none.</summary>
    public void SetSkinAsync(List<CharacterItemData>? skins)
    {
        this.skins = skins;
        Dress();
    }

    /// <summary>Changes what one slot carries. The caller keeps the list in its own record of slots.</summary>
    public void WearSlotAsync(string slotName, List<string>? itemData)
    {
        if (slotName == "pet") WearPet(itemData);
        foreach (var (slot, anchor, suffix) in GearAnchors)
            if (slot == slotName) Wear(slot, anchor, suffix, itemData);
    }

    /// <summary>An anchor of the model by its name, "damage_slot" for example.</summary>
    public Node? slot(string name) => character?.Find(name);

    public void setScale(float scale) => character?.Scale = scale;

    /// <summary>Makes room between the hero and its pet, or takes it.</summary>
    public void shiftPetSlot(float offsetX)
    {
        foreach (var name in petSlots)
            if (slot(name) is { } place) place.X += offsetX;
    }

    /// <summary>Puts the effect that <see cref="attackHitPlayer"/> plays behind the figure, which stays visible.</summary>
    public void prepareHitPlayerSlot(Template template)
    {
        if (slot("hit_player_slot") is not { } anchor) return;
        anchor.Z = 1;
        hitPlayerAnim = template.Create(anchor).Below<Animator>();
    }

    public void attackHitPlayer() => hitPlayerAnim?.Trigger("hit_player");

    private void CreateModel(Node parent)
    {
        var path = "models/" + (Assets.Has("models/" + skin) ? skin : DefaultSkin);
        character?.Destroy();
        parent.DestroyChildren();
        avatar = null;
        character = new Node("character", parent);
        if (Assets.Drawing(path) is { } drawing && drawing.Root.Find("GroundCheck") is { Pivot: var feet })
            (character.PivotX, character.PivotY) = (feet.X / drawing.Width, 1 - feet.Y / drawing.Height);
        character.Add(new Model { Drawing = path });
        anim = character.Get<Animator>();
        anim?.Strikes = AttackClips.Strikes;
        groundCheck = slot("GroundCheck");
        if (groundCheck != null && offsetY != 0)
            (groundCheck.Y, groundCheck.Height) = (groundCheck.Y - offsetY, groundCheck.Height + 2 * offsetY);
        // What the player does to a fighter stays upright while he falls and spins.
        if (slot("debuff_slot") is { } middle)
            new Node("player_action_slot", character).Add(new Follower { Target = middle });
        // And what a blow strikes out of him is seen behind him, so that he is seen, too.
        if (slot("damage_slot") is { } wound)
            new Node("impact_slot", character) { Z = 1 }.Add(new Follower { Target = wound });
    }
}

/// <summary>Where a hero's pet is seen.</summary>
public enum PetSlotTypes
{
    /// <summary>Beside the hero, whom it follows.</summary>
    battle = 0,

    /// <summary>Where there is room for it on a screen: on the ground, or in the air.</summary>
    ui = 1,

    none = 2,
}
