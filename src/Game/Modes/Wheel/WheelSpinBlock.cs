namespace Game;

/// <summary>The progress towards the next bonus, and the bonus itself until a spin uses it.</summary>
public class WheelSpinBlock : Component
{
    public ProgressBarNew spinProgressBar = null!;

    /// <summary>One for each bonus: a doubled prize, a free spin, only rare prizes.</summary>
    public Node[] bonusViews = [];

    /// <summary>Shown while there is no bonus.</summary>
    public Node showHideContainer = null!;

    public string onBonusSpin = "Bonus";

    protected override void OnCreate() => this.Listen<WheelEventParam>("onEventWheel", wheelEvent =>
    {
        if (wheelEvent is { name: "init", wheelData: { } state })
            Init(state);
        else if (wheelEvent.name == "spinStart")
            onSpinStart(wheelEvent.id, wheelEvent.bonusId);
    });

    public void showBonus(int id, bool playSound)
    {
        if (playSound)
            SoundManager.Instance?.Play(onBonusSpin);
        for (var i = 0; i < bonusViews.Length; i++)
            bonusViews[i].Active = i == id;
        showHideContainer.Active = id < 0;
    }

    public void hideBonus() => showBonus(-1, playSound: false);

    private void Init(EventWheelData state)
    {
        spinProgressBar.Need = state.bonus_spins_limit;
        spinProgressBar.changeValueTo(state.bonus_spins_progress, withoutAnimation: true);
        var bonus = state switch
        {
            { bon_double: > 0 } => 0,
            { bon_freespin: > 0 } => 1,
            { bon_superchance: > 0 } => 2,
            _ => -1,
        };
        showBonus(bonus, playSound: false);
    }

    private void onSpinStart(int spins, int bonus)
    {
        hideBonus();
        if (bonus >= 0)
            spinProgressBar.AddCallback(() => showBonus(bonus, playSound: true));
        // The first spin of a new round starts from an empty bar.
        spinProgressBar.changeValueTo(bonus >= 0 ? spinProgressBar.Need : spins, withoutAnimation: spins == 1);
    }
}
