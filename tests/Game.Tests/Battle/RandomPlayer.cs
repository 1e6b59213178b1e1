using Engine;

namespace Game.Tests;

/// <summary>
/// A player who taps everything in a fight at random moments, goes away, and opens other screens. Each fight starts with all
/// lessons of the guide.
/// </summary>
internal sealed class RandomPlayer
{
    private readonly PopupManager screens;
    private readonly Random random;
    private readonly BattleInteractive stage;

    /// <summary>Whether the knock-out banner and the buttons were shown in the last frame of the fight.</summary>
    private (bool KnockedOut, bool Buttons) seen;

    public RandomPlayer(PopupManager screens, Random random)
    {
        (this.screens, this.random, stage) = (screens, random, screens.GetPopup<BattleInteractivePopup>()!.battle);
        // Frame rates differ between machines.
        FrameSeconds = random.Next(4) > 0 ? 1 / 30.0 : 1 / 200.0;
        new Node("guide", stage.Node).Add<GuideController>().clearGuide();
    }

    public double FrameSeconds { get; }

    public void ActAtRandom()
    {
        if (!stage.Exists)
            return;
        seen = (stage.koSlot.Active, stage.playerActionButtons.Exists(static button => button.Node.Active));
        switch (random.Next(60))
        {
            case < 6:
                Tap(stage.playerActionButtons[random.Next(2)].Node);
                break;
            case < 9 when stage.Node.FindAllBelow<BonusItem>() is { Count: > 0 } bonuses:
                Tap(bonuses[random.Next(bonuses.Count)].Node);
                break;
            case 9:
                GameLoop.Pause(true);
                GameLoop.Frame(FrameSeconds);
                GameLoop.Pause(false);
                break;
            case 10:
                screens.Open(PopupType.PREMIUM_INFO);
                for (var frames = random.Next(5); frames > 0; frames--)
                    GameLoop.Frame(FrameSeconds);
                screens.ClosePopup(PopupType.PREMIUM_INFO);
                break;
        }
    }

    /// <summary>The knock-out was shown, and the server accepts the result.</summary>
    public void Check(int number, BattleFinalOpenData end, int hero, int opponent)
    {
        Assert.Equal((number, true, false), (number, seen.KnockedOut, seen.Buttons));
        var fight = new LocalServer.Fight { HeroHealth = hero, OpponentHealth = opponent };
        Assert.True(fight.IsPlausible(FightReport.CreateFinalData(end)));
    }

    private static void Tap(Node element)
    {
        Pointer.Press(element.WorldPosition);
        Pointer.Release(element.WorldPosition);
    }
}
