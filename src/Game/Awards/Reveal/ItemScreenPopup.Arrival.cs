using Engine.Animation;

namespace Game;

/// <summary>How a card comes: the rarer it is, the more is felt before there is anything to read.</summary>
public partial class ItemScreenPopup
{
    /// <summary>Lies behind the cards, and all over the window.</summary>
    public Node backgroundSlot = null!;

    public override bool IsArriving => base.IsArriving || card is { IsJustLanded: true };

    private string stageRarity = "";
    private Animator? stage;

    private void BringCard(RevealCard next)
    {
        next.Node.Active = false;
        countText.Node.Opacity = 0;
        Action come = next.IsRare ? () => Cover(next) : () => PutOnStage(next);
        if (next.IsRare && chest != null) Promise(next.StageRarity);
        if (isChestOpening) OnAnimationEvent(chest!, "burst", come);
        else if (next.IsRare && chest != null) chestPlace.Event.Set(_ => Cover(next));
        else come();
    }

    /// <summary>Hides the change in a burst of light of the colour that is to come.</summary>
    private void Cover(RevealCard next)
    {
        if (next != card || next.Node.Active) return;
        var light = next.StageRarity.Length > 0 ? $"{next.StageRarity}_burst" : "Burst";
        if (Layouts.Find("Awards/Stages/" + light)?.Create<Animator>(Node) is { } burst) OnAnimationEvent(burst, "covered", () => PutOnStage(next));
        else PutOnStage(next);
    }

    /// <summary>Sets the stage. It tells when the card may land on it.</summary>
    private void PutOnStage(RevealCard next)
    {
        if (next != card || next.Node.Active) return;
        PutChestAside();
        // Nothing shines beside a stage that is still dark.
        if (next.IsPrecious) chestPlace.Node.Opacity = 0;
        next.Node.Active = true;
        if (next.StageRarity == stageRarity && !next.IsPrecious)
        {
            // It's the same room, and nothing to make a fuss about.
            if (stageRarity.Length > 0) soundManager?.Play("Reveal_" + stageRarity);
            Land(next);
        }
        else
        {
            SetStage(next.StageRarity);
            if (stage != null && next.StageRarity.Length > 0) OnAnimationEvent(stage, "card", () => Land(next));
            else Land(next);
        }
    }

    /// <summary>The player doesn't want to wait.</summary>
    private void SkipArrival()
    {
        if (card is not { } next) return;
        PutOnStage(next);
        Land(next);
        if (stage is { } hurried) Run(steps => SkipEntrance(steps, hurried));
    }

    /// <summary>The stage hasn't much time for its entrance, either.</summary>
    private static async Task SkipEntrance(Steps steps, Animator stage)
    {
        stage.Speed = 12;
        while (stage is { Exists: true, State: "enter" }) await steps.NextFrame();
        stage.Speed = 1;
    }

    private void Land(RevealCard next)
    {
        if (next != card || next.HasLanded) return;
        next.Land();
        (chestPlace.Node.Opacity, countText.Node.Opacity) = (1, 1);
        if (ItemCard is { IsRecommended: true }) GuideController.Instance?.doGuide(GetPopupConfig(), "better_item");
    }

    private void SetStage(string rarity)
    {
        stageRarity = rarity;
        backgroundSlot.DestroyChildren();
        stage = Layouts.Find(rarity.Length > 0 ? $"Awards/Stages/{rarity}_bg" : "Awards/Reveal/Room")?.Create(backgroundSlot).Get<Animator>();
    }

    private static void OnAnimationEvent(Animator animator, string name, Action action) => animator.Event.Add(told =>
    {
        if (told.Name == name) action();
    });
}
