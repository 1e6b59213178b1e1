namespace Game;

/// <summary>Shows the player's energy, its limit and the time until the next point.</summary>
public class EnergyItem : Component
{
    public Label? valueText;
    public Label? timerText;

    /// <summary>Hidden while energy is full.</summary>
    public Node? timer;

    private EnergyData energy = new();
    private int shownAt;

    /// <summary>
    /// The energy of this moment, also while the display is hidden. The main screen's display keeps the player's energy between
    /// two answers.
    /// </summary>
    public EnergyData getEnergyData
    {
        get
        {
            energy.Regenerate(Now, AppSettings.energy.energy_seconds_const);
            return energy;
        }
    }

    private static int Now => (int)Math.Round(Time.Real);

    /// <summary>Shows energy whose times are already on the client's clock, see <see cref="EnergyData.ToLocalClock"/>.</summary>
    public void updateEnergy(EnergyData newEnergy)
    {
        var limit = Math.Max(newEnergy.buy_baselim, energy.buy_baselim);
        energy = newEnergy.Copy();
        energy.buy_baselim = limit;
        Show();
    }

    protected override void OnCreate()
    {
        this.Listen<TopBarEventParam>("updateEnergy", OnUpdateEnergy);
        Show();
    }

    protected override void OnEnable() => Show();

    protected override void OnUpdate()
    {
        if (energy.currentCount < energy.limit && Now != shownAt)
            Show();
    }

    private void OnUpdateEnergy(TopBarEventParam change)
    {
        if (change.energy is not { } received)
            return;
        received.ToLocalClock(Now);
        updateEnergy(received);
    }

    private void Show()
    {
        shownAt = Now;
        var untilNext = energy.Regenerate(shownAt, AppSettings.energy.energy_seconds_const);
        var count = (int)MathF.Round(energy.currentCount);
        valueText?.Text = count > energy.limit ? $"{count}" : $"{count}<size=18>/{energy.limit}</size>";
        timer?.Active = untilNext > 0;
        if (untilNext > 0)
            timerText?.Text = Misc.timeToString2(untilNext);
    }
}
