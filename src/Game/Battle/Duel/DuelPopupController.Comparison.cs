using Engine.Art;
using SkiaSharp;

namespace Game;

/// <summary>
/// Compares both fighters: names, powers, attack, health and stats. The layout chooses the stats by the names of its rows.
/// </summary>
public partial class DuelPopupController
{
    private static readonly SKColor better = Misc.hexToColor("#41a11c"), worse = Misc.hexToColor("#ce2200");

    /// <summary>Height of the panel without its rows.</summary>
    private const float FrameHeight = 290;

    public Node switchDiffStats = null!;
    public Node overlayBg = null!;
    public Node mainStats = null!;
    public Grid statsUl = null!;
    public Image myPortrait = null!;
    public Image opponentPortrait = null!;
    public BuffsPanel myPowers = null!;
    public BuffsPanel opponentPowers = null!;
    public Label leftNameText = null!;
    public Label rightNameText = null!;

    public void showDuelsDiffStats(bool show)
    {
        switchDiffStats.Active = overlayBg.Active = show;
        if (!show)
            return;
        // Only now, as portraits are pictures of visible models, and a hidden row has no width for powers.
        (myPortrait.Sprite, opponentPortrait.Sprite) = (GetPortrait(Player, myModel), GetPortrait(Opponent, opponentModel));
        myPowers.setBuffs(AppData.profileData.amp_data);
        opponentPowers.setBuffs(Opponent.amp_data);
    }

    public void showStatHint(Node row) => HintController.showStatHint(row);

    /// <summary>The highest possible value of a stat: the initial one, all gear, talents and powers at their best.</summary>
    public static float getMaxExtVarValue(string varName)
    {
        var settings = AppSettings.extVars;
        CharacterExtVars[] sources =
        [
            settings.init_vars, settings.weapon_vars, settings.helmet_vars, settings.gloves_vars, settings.pants_vars,
            settings.shield_vars, settings.shoulders_vars, settings.chest_vars, settings.boots_vars,
        ];
        return sources.Sum(vars => vars.GetValue<float>(varName))
            + AppSettings.talents.items.Where(talent => talent.state == "on" && talent.keyword == varName).Sum(talent => talent.values_arr.LastOrDefault())
            + AppSettings.amplifications.items.Where(amp => amp.keyword == varName).Sum(amp => amp.values.LastOrDefault());
    }

    private void ShowComparison()
    {
        var (mine, theirs) = (Player.player_params?.ext_vars ?? new(), Opponent.player_params?.ext_vars ?? new());
        (leftNameText.Text, rightNameText.Text) = (Player.name, OpponentName);
        ShowMainStat("attack", myFigures.attack, opponentFigures.attack);
        ShowMainStat("health", myFigures.health, opponentFigures.health);
        var level = Math.Max(Player.level, Opponent.level);
        foreach (var stat in Fields.Of<CharacterExtVars>())
        {
            if (statsUl.Node.Child(stat.Name) is not { } row)
                continue;
            var (left, right) = ((float)stat.Get(mine)!, (float)stat.Get(theirs)!);
            ShowStatRow(row, left, right, getMaxExtVarValue(stat.Name), static value => Misc.PercentText(value, "0.##"));
            row.Active = left != 0 || level >= MathF.Round((float)stat.Get(AppSettings.spLevels)!);
        }
        // The fewer rows are shown, the lower is the panel.
        switchDiffStats.Height = FrameHeight + statsUl.Measure(float.PositiveInfinity).Y;
    }

    private void ShowMainStat(string name, float left, float right) =>
        ShowStatRow(mainStats.Child(name)!, left, right, MathF.Max(left, right), static value => Misc.AmountText((int)value));

    private static void ShowStatRow(Node row, float left, float right, float max, Func<float, string> text)
    {
        Show("LeftDiffProgress", left, left >= right);
        Show("RightDiffProgress", right, right > left);

        void Show(string name, float value, bool isBetter)
        {
            var (side, color) = (row.Child(name)!, isBetter ? better : worse);
            var label = side.Child<Label>("Current")!;
            (label.Text, label.Color) = (text(value), color);
            var bar = side.Child("Progress")!;
            Misc.SetFill(bar, max > 0 ? value / max : 0);
            bar.Child<Box>("Track/Fill")!.Fill = color;
        }
    }

    /// <summary>A boss's drawn portrait if there is one, otherwise a picture of the model's head.</summary>
    private static Sprite? GetPortrait(ArenaDuelPlayer fighter, Character model)
    {
        var face = "sprites/Avatars/" + fighter.skin;
        return fighter.skin.StartsWith("boss_") && Assets.Has(face) ? Assets.Sprite(face) : model.getAvatar();
    }
}
