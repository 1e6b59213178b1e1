using Engine.Animation;
using Engine.Art;

namespace Game;

/// <summary>
/// What a fighter's health has changed by, over his head, and why. A crit, a block and a dodge look and move so differently
/// that nobody has to read them.
/// </summary>
public class DamageText : Component
{
    private const string Gain = "#00FF00", Loss = "#FF0000";

    /// <summary>Labels that come one upon the other stand beside each other.</summary>
    private static readonly int[] places = [-44, 44, 0];

    private static int shown;

    public Label hpText = null!;
    public Label attackTypeText = null!;
    public Label defenceTypeText = null!;
    public Label vampireTypeText = null!;
    public Label vampireHpText = null!;
    public Image hpIcon = null!;

    /// <summary>Tinted like the element.</summary>
    public Box hpIconBg = null!;

    public Node vampireIcon = null!;

    /// <summary>Where it stands, as a share of the fighter's height.</summary>
    public float height;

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

        Node.X += places[shown++ % places.Length];
        Node.Get<Animator>()?.Play(actions.Contains("dodge") ? "dodge" : actions.Contains("block") ? "block" : actions.Contains("crit") ? "crit"
            : change.damage > 0 || change.vampire > 0 ? "heal" : actions.Contains("reflect") ? "reflect" : "hit");
    }

    private static string Tell(IEnumerable<string> actions, string icon) => string.Join('\n',
        actions.Select(action => JsonLocalization.Localize("Hint." + (action == "debuff" ? "Debuff_" + icon : Misc.UppercaseFirst(action)))));
}
