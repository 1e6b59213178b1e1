using Engine.Animation;
using Engine.Art;
using SkiaSharp;

namespace Game;

/// <summary>
/// The mark of a level on the campaign's map: its number or its boss, the stars that were won, the state it is in and what
/// it gives. Its node is named as the level is.
/// </summary>
public class CampaingTemplate : Component
{
    /// <summary>The colour in which those are seen who still wait.</summary>
    private static readonly SKColor unknown = new(0x7C, 0x78, 0xA0);

    /// <summary>The player has come here, or has the stars for a bonus level; and he hasn't.</summary>
    public Node onSwitch = null!;
    public Node offSwitch = null!;

    /// <summary>To be fought next, and won.</summary>
    public Node currentSwitch = null!;
    public Node completedSwitch = null!;

    public Label? numberText;
    public Image? bossSprite;
    public Node? starRow;
    public List<Node> stars = [];

    /// <summary>Where the guide's hand comes from.</summary>
    public Node handSlot = null!;

    public Node? chestContainer;
    public Image? reward;

    public CampaignItem level { get; private set; } = new();

    /// <summary>A bonus level that can be fought, as the guide wants to know.</summary>
    public bool isReady => onSwitch.Active && currentSwitch.Active;

    private Animator? anim => Node.Get<Animator>();

    public void Init(CampaignItem campaignItem)
    {
        level = campaignItem;
        Node.Name = level.id;
        var face = "sprites/Avatars/" + level.skin;
        bossSprite?.Sprite = Assets.Sprite(Assets.Has(face) ? face : "sprites/icons/question");
        reward?.Sprite = level.Chest.Length > 0 ? Misc.GetChestSprite(level.Chest) : Assets.Sprite("sprites/icons/power_crystal");
    }

    /// <param name="entry">How far the player is with it; none for a main level that he hasn't reached.</param>
    public void Show(CampaignItemData? entry)
    {
        var isOpen = entry != null && (!level.IsBonus || (entry.can_play && entry.open_prcnt >= 100) || entry.finished);
        var isFinished = entry is { finished: true };
        (onSwitch.Active, offSwitch.Active) = (isOpen, !isOpen);
        (currentSwitch.Active, completedSwitch.Active) = (isOpen && !isFinished, isFinished);
        if (!level.boss) numberText?.Text = level.IsBonus ? Misc.percentText(entry?.open_prcnt ?? 0) : level.id[1..];
        numberText?.Node.Active = !level.IsBonus || !isOpen;
        for (var i = 0; i < stars.Count; i++) stars[i].Active = entry?.stars > i;
        starRow?.Active = isOpen;
        bossSprite?.Tint = isOpen ? SKColors.White : unknown;
        chestContainer?.Active = !isFinished;
        anim?.Set("ready", isReady);
        chestContainer?.Get<Animator>()?.Set("ready", isReady);
    }

    /// <summary>A star that was just won falls into its place.</summary>
    public void Land(int star)
    {
        stars[star].Active = true;
        stars[star].GetOrAdd<Animator>().Clips = "layouts/Modes/Campaign/star";
        stars[star].Get<Animator>()!.Play("land");
    }

    public void Pop() => anim?.Play("appear");

    public void onClick() => Tell(level.id);

    /// <summary>A chest tells what is in it.</summary>
    public void onRewardClick() => Tell(level.Chest.Length > 0 ? level.Chest : level.id);

    private void Tell(string name) => EventManager.TriggerEvent("onElementClick", new ElementClickEventParam { name = name, sender = Node });
}
