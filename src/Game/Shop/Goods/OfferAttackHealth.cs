namespace Game;

/// <summary>Boosts: how long they last, and what they make of the hero.</summary>
public class OfferAttackHealth : OfferCustomContent
{
    public Label livetimeText = null!;
    public Growth attack = null!;
    public Growth health = null!;

    protected override void onOfferDataChanged()
    {
        var (hero, powers) = (AppData.profileData.player_params, Misc.getAmpVars(AppData.profileData.amp_data));
        Show(attack, "attack", hero.base_vars.attack, hero.ext_vars.attack + powers.attack);
        Show(health, "health", hero.base_vars.health, hero.ext_vars.health + powers.health);
    }

    /// <param name="percent">What he has already.</param>
    private void Show(Growth growth, string kind, float value, float percent)
    {
        var boost = OfferGood.ReadGroup(offerGoods[0]).Find(good => good.Name == kind);
        growth.Node.Parent!.Active = boost != null;
        if (boost == null) return;
        // The same boost once more lasts longer, and adds nothing.
        if (Misc.getStoreData(kind, boost[1]) is { } own && !new Countdown(own.var, own.loadTime).IsOver) percent -= boost.Number(1);
        growth.Show(value + Misc.GetPercent(value, percent), value + Misc.GetPercent(value, percent + boost.Number(1)));
        livetimeText.Text = JsonLocalization.Localize("Popup.Offer.Label_active_time", boost[2]);
    }
}
