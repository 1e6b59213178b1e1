using Engine.Animation;

namespace Game;

/// <summary>How a card arrives: the rarer its reward is, the more happens before it can be read.</summary>
public partial class ItemScreenPopup
{
    /// <summary>Parent of the stage, which lies behind the cards and fills the window.</summary>
    public Node backgroundSlot = null!;

    public override bool IsArriving => base.IsArriving || card is { IsJustLanded: true };

    private string stageRarity = "";
    private Animator? stage;

    /// <summary>
    /// Starts the arrival of a card. It waits until the chest has opened or, before a rare card, returned to the middle.
    /// </summary>
    private void BringCard(RevealCard next)
    {
        next.Node.Active = false;
        countText.Node.Opacity = 0;
        Action come = next.IsRare ? () => CoverWithBurst(next) : () => PutOnStage(next);
        if (next.IsRare && chest != null)
            LightChest(next.StageRarity);
        if (isChestOpening)
            OnAnimationEvent(chest!, "burst", come);
        else if (next.IsRare && chest != null)
            chestPlace.Event.ReplaceAll(_ => CoverWithBurst(next));
        else
            come();
    }

    /// <summary>Hides the change of stage behind a burst of light, in the colour of the reward's rarity.</summary>
    private void CoverWithBurst(RevealCard next)
    {
        if (next != card || next.Node.Active)
            return;
        var light = next.StageRarity.Length > 0 ? $"{next.StageRarity}_burst" : "Burst";
        if (Layouts.Find("Awards/Stages/" + light)?.Create<Animator>(Node) is { } burst)
            OnAnimationEvent(burst, "covered", () => PutOnStage(next));
        else
            PutOnStage(next);
    }

    /// <summary>Sets the stage for a card. The stage's animation tells when the card may land.</summary>
    private void PutOnStage(RevealCard next)
    {
        if (next != card || next.Node.Active)
            return;
        PutChestAside();
        // The chest must not shine beside a stage that is still dark.
        if (next.IsPrecious)
            chestPlace.Node.Opacity = 0;
        next.Node.Active = true;
        if (next.StageRarity == stageRarity && !next.IsPrecious)
        {
            // The stage stays the same, so the card lands at once.
            if (stageRarity.Length > 0)
                soundManager?.Play("Reveal_" + stageRarity);
            Land(next);
        }
        else
        {
            SetStage(next.StageRarity);
            if (stage != null && next.StageRarity.Length > 0)
                OnAnimationEvent(stage, "card", () => Land(next));
            else
                Land(next);
        }
    }

    /// <summary>The player has tapped before the card has landed: it lands at once.</summary>
    private void SkipArrival()
    {
        if (card is not { } next)
            return;
        PutOnStage(next);
        Land(next);
        if (stage is { } hurried)
            Run(steps => SkipEntrance(steps, hurried));
    }

    /// <summary>Plays the rest of the stage's entrance quickly.</summary>
    private static async Task SkipEntrance(Steps steps, Animator stage)
    {
        stage.Speed = 12;
        while (stage is { Exists: true, State: "enter" })
            await steps.NextFrame();
        stage.Speed = 1;
    }

    private void Land(RevealCard next)
    {
        if (next != card || next.HasLanded)
            return;
        next.Land();
        chestPlace.Node.Opacity = countText.Node.Opacity = 1;
        if (ItemCard is { IsRecommended: true })
            GuideController.Instance?.doGuide(GetPopupConfig(), "better_item");
    }

    private void SetStage(string rarity)
    {
        stageRarity = rarity;
        backgroundSlot.DestroyChildren();
        var layout = rarity.Length > 0 ? $"Awards/Stages/{rarity}_bg" : "Awards/Reveal/Room";
        stage = Layouts.Find(layout)?.Create(backgroundSlot).Get<Animator>();
    }

    private static void OnAnimationEvent(Animator animator, string name, Action action) => animator.Event.Add(animationEvent =>
    {
        if (animationEvent.Name == name)
            action();
    });
}
