using Engine.Art;

namespace Game;

/// <summary>A boss on the ladder. A tap selects him.</summary>
public class BossRung : Component
{
    private Action? onChoose;

    public Image face = null!;
    public Label numberText = null!;
    public Box ring = null!;

    /// <summary>Shown for the selected boss.</summary>
    public Node chosenSign = null!;

    public Node beatenSign = null!;

    /// <summary>Darkens a boss who can't be fought yet.</summary>
    public Node shade = null!;

    public int LevelId { get; private set; }

    public void Show(BossBattleLevel level, int current, Action onChoose)
    {
        LevelId = level.id;
        this.onChoose = onChoose;
        Node.Name = $"Boss{level.id}";
        face.Sprite = Assets.Sprite("sprites/Avatars/" + level.skin);
        numberText.Text = level.id.ToString();

        var isBeaten = level.id < current;
        ring.Fill = Layouts.Color(isBeaten ? "green" : level.id == current ? "orange" : "grey");
        beatenSign.Active = isBeaten;
        shade.Active = level.id > current;
    }

    public void Choose() => onChoose?.Invoke();
}
