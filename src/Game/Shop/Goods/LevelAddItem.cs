namespace Game;

/// <summary>Shows the levels that the hero gains and the rewards for reaching them.</summary>
public class LevelAddItem : OfferCustomContent
{
    public Growth growth = null!;
    public OfferItem awards = null!;

    /// <summary>The hero may have reached a new level while the card was hidden.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        if (offerGoods.Length > 0)
            onOfferDataChanged();
    }

    protected override void onOfferDataChanged()
    {
        var (level, global) = (AppData.profileData.profile.level, AppSettings.global);
        var final = Math.Min(AppSettings.expa.max_lvl + 1, level + OfferGood.ParseGroup(offerGoods[0])[0].LevelsFor(level));
        var coins = Enumerable.Range(level + 1, Math.Max(0, final - level)).Sum(static reached => Misc.getLevelupCoinsValue(AppSettings.levelUp.coins, reached));
        growth.Show(level, final);
        var energy = global.levelup_energy_type switch { 3 => "", 2 => $"energy:{global.levelup_type2_energy * (final - level)}", _ => "energy:" + Misc.PercentText(100) };
        awards.UpdateDataTask([$"coins:{coins}", $"tal_pts:{AppSettings.levelUp.tal_pts * (final - level)}", energy], "");
    }
}
