using System.Globalization;
using SkiaSharp;

namespace Game;

/// <summary>The stats of both side by side. The layout says which, by the names of its rows.</summary>
public partial class DuelPopupController
{
    private static readonly SKColor better = Misc.hexToColor("#41a11c"), worse = Misc.hexToColor("#ce2200");

    /// <summary>The height of the panel without its rows, and of each row with its gap.</summary>
    private const float Frame = 120, Line = 40;

    public Node switchDiffStats = null!;
    public Node overlayBg = null!;
    public Node statsUl = null!;
    public Label leftNameText = null!;
    public Label rightNameText = null!;

    public void showDuelsDiffStats(bool show) => switchDiffStats.Active = overlayBg.Active = show;

    public void showStatHint(Node row) => HintController.showStatHint(row);

    /// <summary>The most that a hero can have of a stat: what he begins with, what he can wear, and all his powers.</summary>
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
        var (mine, his) = (Player.player_params?.ext_vars ?? new(), Opponent.player_params?.ext_vars ?? new());
        (leftNameText.Text, rightNameText.Text) = (Player.name, OpponentName);
        var level = Math.Max(Player.level, Opponent.level);
        foreach (var stat in Fields.Of<CharacterExtVars>())
        {
            if (statsUl.Child(stat.Name) is not { } row) continue;
            var (left, right) = ((float)stat.Get(mine)!, (float)stat.Get(his)!);
            var most = getMaxExtVarValue(stat.Name);
            ShowSide(row.Child("LeftDiffProgress")!, left, most, left >= right);
            ShowSide(row.Child("RightDiffProgress")!, right, most, right > left);
            row.Active = left != 0 || level >= MathF.Round((float)stat.Get(AppSettings.spLevels)!);
        }
        // Beginners have few stats.
        switchDiffStats.Height = Frame + Line * statsUl.Children.Count(static row => row.Active);
    }

    private static void ShowSide(Node side, float value, float most, bool isBetter)
    {
        var color = isBetter ? better : worse;
        var text = side.Child<Label>("Current")!;
        (text.Text, text.Color) = (value.ToString("0.##", CultureInfo.InvariantCulture) + "%", color);
        var bar = side.Child("Progress")!;
        Misc.setFill(bar, most > 0 ? value / most : 0);
        bar.Child<Box>("Track/Fill")!.Fill = color;
    }
}
