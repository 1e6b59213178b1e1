namespace Game;

/// <summary>How much a fighter stands and how hard he strikes.</summary>
public class FighterFigures : Component
{
    public Label hpText = null!;
    public Label damageText = null!;

    /// <param name="weakness">What is taken from both, in percent.</param>
    public void Show(ArenaDuelPlayer fighter, string amplifications, float weakness = 0)
    {
        var figures = fighter.player_params?.base_vars ?? new();
        hpText.Text = Text(figures.health);
        damageText.Text = Text(figures.attack);

        string Text(float value) => Misc.amountText((int)MathF.Round(value - value / 100 * weakness));
    }
}
