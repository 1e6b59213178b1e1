namespace Balance;

internal partial class Gamer
{
    /// <summary>Items that have come since the first day.</summary>
    public int Items => own.LastThing;

    /// <summary>The part of the worn items that is at least rare, in percent.</summary>
    public int Rare => own.Items.Count(item => item.is_wearing && Array.IndexOf(Misc.rarities, item.rarity) >= 2) * 100 / Wardrobe.Slots.Length;

    /// <summary>The rank of the rarest item that he wears.</summary>
    public int Rarest => own.Items.Where(item => item.is_wearing).Max(item => Array.IndexOf(Misc.rarities, item.rarity));

    /// <summary>Wears what is better, and makes parts of the rest. Then he spends what he has.</summary>
    private void Tidy()
    {
        foreach (var item in own.Items.Where(item => !item.is_wearing && item.level_wmin <= Level).ToList())
        {
            var worn = own.Items.FindAll(other => other.is_wearing);
            if (Strength.Gain(worn, own.Params(now).ext_vars, item) > 0)
                Ask("hero/wear_item", ("id", item.id));
        }
        foreach (var item in own.Items.Where(item => !item.is_wearing).ToList())
            Ask("hero/break_into_parts", ("id", item.id));
        if (!spends)
            return;
        BuyPowers();
        AddStars();
        var chest = AppSettings.shop2.shop2_chests.Find(chest => chest.key == "equipment")!;
        if (own.Wallet.coins < chest.price * 2)
            return;
        own.Pay(chest.type, chest.price);
        own.OpenChest(chest.key, random);
        Tidy();
    }

    private void BuyPowers()
    {
        Ask("hero/random_amps");
        var levels = AppSettings.amplifications.items.Select(power => (Power: power, Level: own.PowerLevel(power.id) + 1))
            .Where(next => next.Level < next.Power.values.Length && (next.Level > 0 || own.OfferedPowers.Contains(next.Power.id)))
            .Select(next => (next.Power.id, Price: Misc.getAmpPrice(next.Power, next.Level, next.Level > 0 ? 0 : own.PowersOwned))).ToList();
        if (levels.Count > 0 && levels.MinBy(next => next.Price) is var (id, price) && price <= own.Wallet.crystals)
            Ask("hero/upgrade_amp", ("id", id));
    }

    private void AddStars()
    {
        if (Level < AppSettings.permits.lvl_workshop)
            return;
        foreach (var item in own.Items.Where(item => item.is_wearing && item.stars < AppSettings.lut.max_stars))
            if (Misc.getUpgradePrice(item).All(cost => own.Wallet[cost.Name] >= cost.Amount))
                Ask("hero/upgrade_item", ("id", item.id));
    }
}
