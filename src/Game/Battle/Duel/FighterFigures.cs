namespace Game;

/// <summary>How much a fighter stands, how hard he strikes, and his powers.</summary>
public class FighterFigures : Component
{
    public Label hpText = null!;
    public Label damageText = null!;
    public BuffsPanel buffsPanel = null!;

    /// <param name="weakness">What is taken from both, in percent.</param>
    public void Show(ArenaDuelPlayer fighter, string amplifications, float weakness = 0)
    {
        var figures = fighter.player_params?.base_vars ?? new();
        hpText.Text = Text(figures.health);
        damageText.Text = Text(figures.attack);
        buffsPanel.setBuffs(amplifications);

        string Text(float value) => Misc.amountText((int)Misc.Weakened(value, weakness));
    }
}
