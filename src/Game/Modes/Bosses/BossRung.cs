using Engine.Art;

namespace Game;

/// <summary>A boss's place on the ladder. A tap brings him to the front.</summary>
public class BossRung : Component
{
    private Action? choose;

    public Image face = null!;
    public Label numberText = null!;
    public Box ring = null!;

    /// <summary>He is the one who is seen large.</summary>
    public Node chosenSign = null!;

    public Node beatenSign = null!;

    /// <summary>Lies over who can't be fought yet.</summary>
    public Node shade = null!;

    public int LevelId { get; private set; }

    public void Show(BossBattleLevel level, int current, Action choose)
    {
        (LevelId, this.choose, Node.Name) = (level.id, choose, $"Boss{level.id}");
        face.Sprite = Assets.Sprite("sprites/Avatars/" + level.skin);
        numberText.Text = level.id.ToString();
        ring.Fill = Layouts.Color(level.id < current ? "green" : level.id == current ? "orange" : "grey");
        beatenSign.Active = level.id < current;
        shade.Active = level.id > current;
    }

    public void Choose() => choose?.Invoke();
}
