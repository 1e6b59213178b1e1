using System.Numerics;
using Engine.Animation;
using Engine.Art;
using SkiaSharp;

namespace Game;

/// <summary>
/// What a fighter's health has changed by, over his head, and why. A crit, a block and a dodge look and move so differently
/// that nobody has to read them.
/// </summary>
public class DamageText : Component
{
    private const string Gain = "#00FF00", Loss = "#FF0000";

    /// <summary>Where a label goes if others can still be read there: above them, beside them, below.</summary>
    private static readonly Vector2[] places = [new(0, 0), new(0, 96), new(-180, 0), new(180, 0), new(-180, 96), new(180, 96), new(0, -96)];

    /// <summary>How much further down something drawn is told below a defence.</summary>
    private const float BelowDefence = 40;

    /// <summary>So far below the window's edge it begins at least: it rises, and the bars are to be seen.</summary>
    private const float Ceiling = 226;

    /// <summary>Whoever takes a crit flies through the air above him.</summary>
    private const float AboveFlight = 120;

    /// <summary>What it covers when it has just appeared. All of them rise alike, so nothing else has to be compared.</summary>
    private SKRect area;

    private bool isLow;

    public Label hpText = null!;
    public Label attackTypeText = null!;
    public Label defenceTypeText = null!;
    public Label vampireTypeText = null!;
    public Label vampireHpText = null!;
    public Image hpIcon = null!;

    /// <summary>Tinted like the element.</summary>
    public Box hpIconBg = null!;

    public Node vampireIcon = null!;

    public HpEventParam data
    {
        set => Show(value);
    }

    private void Show(HpEventParam change)
    {
        var actions = change.actions ?? [];
        var icon = change.damage > 0 ? "health" : change.effect;
        attackTypeText.Text = Tell(actions.Where(static action => action is not ("block" or "dodge" or "reflect" or "vampire")), icon);
        defenceTypeText.Text = Tell(actions.Where(static action => action is "block" or "dodge" or "reflect"), icon);
        vampireTypeText.Text = Tell(actions.Where(static action => action is "vampire"), icon);

        hpText.Text = change.damage == 0 ? "" : $"{(change.damage > 0 ? "+" : "")}{change.damage * change.damageScaleKoef}";
        hpText.Color = Misc.hexToColor(change.damage > 0 ? Gain : Loss);
        hpIconBg.Node.Active = change.damage > 0 || (change.damage < 0 && change.effect.Length > 0);
        if (hpIconBg.Node.Active)
        {
            hpIcon.Sprite = icon == "health" ? Assets.Sprite("sprites/icons/health") : Misc.getEffectSprite(icon);
            hpIconBg.Fill = Misc.getColorByEffect(icon);
        }
        vampireHpText.Text = change.vampire == 0 ? "" : $"+{change.vampire}";
        vampireHpText.Color = Misc.hexToColor(Gain);
        vampireIcon.Active = change.vampire != 0;

        var drawn = vampireIcon.Parent!.Parent!;
        if (isLow) drawn.Y += BelowDefence;
        isLow = change.vampire != 0 && defenceTypeText.Text.Length > 0;
        if (isLow) drawn.Y -= BelowDefence;

        FindPlace(actions.Contains("crit"));
        Node.Get<Animator>()?.Play(actions.Contains("dodge") ? "dodge" : actions.Contains("block") ? "block" : actions.Contains("crit") ? "crit"
            : change.damage > 0 || change.vampire > 0 ? "heal" : actions.Contains("reflect") ? "reflect" : "hit");
    }

    private void FindPlace(bool crit)
    {
        var ceiling = Node.Parent!.FromWorld(new(0, Scenes.Root.Height / 2)).Y - Ceiling;
        Node.Y = MathF.Min(Node.Y + (crit ? AboveFlight : 0), ceiling);
        var (half, above) = crit ? (130, 100) : (85, 34);
        var below = vampireHpText.Text.Length > 0 ? 110 : defenceTypeText.Text.Length > 0 ? 64 : 34;
        // Up is more here.
        var here = new SKRect(Node.X - half, Node.Y - below, Node.X + half, Node.Y + above);
        var others = Node.Parent.Children.Select(static node => node.Get<DamageText>()).Where(other => other != null && other != this && other.Node.Active).ToList();
        var free = places.FirstOrDefault(place => Node.Y + place.Y <= ceiling && !others.Exists(other => other!.area.IntersectsWith(SKRect.Create(here.Left + place.X, here.Top + place.Y, here.Width, here.Height))));
        here.Offset(free.X, free.Y);
        area = here;
        (Node.X, Node.Y) = (Node.X + free.X, Node.Y + free.Y);
    }

    private static string Tell(IEnumerable<string> actions, string icon) => string.Join('\n',
        actions.Select(action => JsonLocalization.Localize("Hint." + (action == "debuff" ? "Debuff_" + icon : Misc.UppercaseFirst(action)))));
}
