using Engine.Animation;

namespace Game;

/// <summary>
/// The jeweller at his table, and the gems in his egg cup. An answer is known before it is seen: what it brings is shown when
/// he has done his part, or as soon as the player taps.
/// </summary>
public class JewelerStage : Component
{
    /// <summary>He is drawn for a place of this width.</summary>
    private const float DrawnFor = 440;

    /// <summary>The shell of a gem that nobody has touched.</summary>
    private const int Pieces = 4;

    private Action? result;

    /// <summary>All that stands on the ground.</summary>
    public Animator scene = null!;

    public Animator jeweller = null!;

    /// <summary>What is left of the stone around a gem that is being cut.</summary>
    public Node stone = null!;

    public Image gem = null!;

    /// <summary>The second of two that are to be merged.</summary>
    public Image other = null!;

    public Node glitter = null!;

    /// <summary>What his work has brought: "+0.2%".</summary>
    public Label gainText = null!;

    public Node bubble = null!;
    public LocalizedText bubbleText = null!;

    /// <summary>Catches taps anywhere on the screen while he merges.</summary>
    public Node? skip { get; set; }

    /// <summary>What lies in the cup; he only waits.</summary>
    public void Show(GemItemData? first, GemItemData? second = null)
    {
        jeweller.Set("state", 0);
        SetGems(first, second);
    }

    /// <summary>A gem comes out of its stone, piece by piece.</summary>
    /// <param name="left">The share of the work that is still to be done.</param>
    public void ShowWork(GemItemData cut, float left)
    {
        jeweller.Set("state", left > 0 ? 1 : 2);
        SetGems(cut, null);
        glitter.Active = left <= 0;
        ShowStone(left);
    }

    public void ShowStone(float left)
    {
        for (var i = 1; i <= Pieces; i++) stone.Child($"piece_{i}")?.Active = left * Pieces > i - 1;
    }

    public void Polish(string gain, Action show)
    {
        Begin("polish", show);
        gainText.Text = gain;
        jeweller.Trigger("polish");
    }

    /// <summary>He holds his breath. Whether he can hold it long enough the server knows already.</summary>
    public void Merge(bool succeeds, Action show)
    {
        Begin(succeeds ? "merge" : "fail", show);
        skip?.Active = true;
        jeweller.Trigger("breath");
    }

    /// <summary>He shows what he thinks of it, and says it.</summary>
    public void React(string move, string text)
    {
        jeweller.Trigger(move);
        Say(text);
    }

    public void Say(string text)
    {
        bubble.Active = false;
        bubbleText.setKey("Popup.Gems.Jeweller_" + text);
        bubble.Active = true;
    }

    /// <summary>A tap brings on what is still to come, and else only disturbs him.</summary>
    public void Poke()
    {
        if (result != null) Skip();
        else React("sneeze", "poke");
    }

    /// <summary>Shows at once what was still to come.</summary>
    public void Skip()
    {
        if (result == null) return;
        scene.Play("rest");
        jeweller.Play("idle");
        ShowResult();
    }

    protected override void OnCreate()
    {
        jeweller.Event.Add(SoundManager.PlayCue);
        scene.Event.Add(told =>
        {
            if (told.Name == "sneeze") jeweller.Trigger("sneeze");
            if (told.Name == "result") ShowResult();
        });
    }

    protected override void OnUpdate() => scene.Node.Scale = Math.Clamp(Node.Width / DrawnFor, 0.9f, 1.3f);

    private void SetGems(GemItemData? first, GemItemData? second)
    {
        (gem.Node.Active, other.Node.Active) = (first != null, second != null);
        if (first != null) gem.Sprite = Misc.getGemSprite(first);
        if (second != null) other.Sprite = Misc.getGemSprite(second);
        // Two have no room in the cup.
        gem.Node.X = second == null ? 0 : -50;
        glitter.Active = false;
        ShowStone(0);
    }

    private void Begin(string clip, Action show)
    {
        Skip();
        result = show;
        scene.Play(clip);
    }

    private void ShowResult()
    {
        var show = result;
        result = null;
        skip?.Active = false;
        show?.Invoke();
    }
}
