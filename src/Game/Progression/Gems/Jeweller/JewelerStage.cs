using Engine.Animation;

namespace Game;

/// <summary>The jeweller at his table, and the gems in his egg cup.</summary>
public class JewelerStage : MasterStage
{
    /// <summary>The shell of a gem that nobody has touched.</summary>
    private const int Pieces = 4;

    public Animator jeweller = null!;

    /// <summary>What is left of the stone around a gem that is being cut.</summary>
    public Node stone = null!;

    public Image gem = null!;

    /// <summary>The second of two that are to be merged.</summary>
    public Image other = null!;

    public Node glitter = null!;

    /// <summary>Catches taps anywhere on the screen while he merges.</summary>
    public Node? skip { get; set; }

    protected override Animator Master => jeweller;

    protected override string Sayings => "Popup.Gems.Jeweller_";

    protected override string Annoyed => "sneeze";

    protected override (float Width, float Largest) DrawnFor => (440, 1.26f);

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

    protected override void OnCreate()
    {
        base.OnCreate();
        scene.Event.Add(told =>
        {
            if (told.Name == "sneeze") jeweller.Trigger("sneeze");
        });
    }

    protected override void ShowResult()
    {
        skip?.Active = false;
        base.ShowResult();
    }

    private void SetGems(GemItemData? first, GemItemData? second)
    {
        (gem.Node.Active, other.Node.Active) = (first != null, second != null);
        if (first != null) gem.Sprite = Misc.GetGemSprite(first);
        if (second != null) other.Sprite = Misc.GetGemSprite(second);
        // Two have no room in the cup.
        gem.Node.X = second == null ? 0 : -50;
        glitter.Active = false;
        ShowStone(0);
    }
}
