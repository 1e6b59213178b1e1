namespace Balance;

/// <summary>What he makes of what he gets. He saves nothing up: what he can pay for he has done.</summary>
internal partial class Gamer
{
    private void Grow()
    {
        BuyPowers();
        if (Level >= AppSettings.permits.lvl_workshop)
            VisitSmith();
        if (Level >= AppSettings.permits.lvl_jewelry)
            VisitJeweller();
    }

    private void LearnTalents()
    {
        while (AppSettings.talents.items.Where(talent => talent.open_pts <= own.TalentPointsUsed && Learnt(talent) < talent.max_lvl).MinBy(Price) is { } next
            && Price(next) <= own.Wallet.tal_pts)
            Ask("talents/upgrade", ("id", next.id));

        int Learnt(TalentData talent) => Misc.talentLevels(own.Talents).GetValueOrDefault(talent.id);

        int Price(TalentData talent) => talent.points_arr[Learnt(talent)];
    }

    private void BuyPowers()
    {
        Ask("hero/random_amps");
        var levels = AppSettings.amplifications.items.Select(power => (Power: power, Level: own.PowerLevel(power.id) + 1))
            .Where(next => next.Level < next.Power.values.Length && (next.Level > 0 || own.OfferedPowers.Contains(next.Power.id)))
            .Select(next => (next.Power.id, Price: Misc.getAmpPrice(next.Power, next.Level, next.Level > 0 ? 0 : own.PowerCount))).ToList();
        if (levels.Count > 0 && levels.MinBy(next => next.Price) is var (id, price) && price <= own.Wallet.crystals)
            Ask("hero/upgrade_amp", ("id", id));
    }

    /// <summary>In place of this item he wants a new one.</summary>
    private CharacterItemData Wish => Worn.MinBy(item => item.level + item.stars)!;

    private void VisitSmith()
    {
        if (own.Craft.Runs && own.Craft.SecondsLeft(now) == 0)
            Ask("hero/claim_item");
        var worst = Wish;
        var rarity = Misc.rarities.SkipWhile(rarity => rarity != worst.rarity).LastOrDefault(rarity => CanPay(Misc.getCreatePrice(rarity)));
        if (!own.Craft.Runs && rarity != null)
            Ask("hero/create_item", ("rarity", rarity), ("slottype", worst.slottype));
        Melt();
        foreach (var item in Worn.Where(item => CanPay(Misc.getUpgradePrice(item))))
            Ask("hero/upgrade_item", ("id", item.id));
        foreach (var rune in own.Runes.Where(rune => CanPay(Misc.getUpgradePrice(rune))))
            Ask("hero/upgrade_rune", ("key", rune.key));
        foreach (var pet in own.Pets.Where(pet => CanPay(Misc.getUpgradePrice(pet))))
            Ask("hero/upgrade_pet", ("key", pet.key));
    }

    /// <summary>Parts that are left over after two such loads: of what he has most of.</summary>
    private void Melt()
    {
        if (own.Melting.Runs && own.Melting.SecondsLeft(now) == 0)
            Ask("hero/claim_gorvinium");
        if (own.Melting.Runs)
            return;
        var most = Misc.rarities.Where(rarity => Misc.getMeltPrice(rarity) is { Count: > 0 } price && price.All(cost => own.Wallet[cost.Name] >= cost.Amount * 2))
            .MaxBy(rarity => own.Wallet["parts_" + rarity] / Misc.getMeltPrice(rarity)[0].Amount);
        if (most != null)
            Ask("hero/melt_parts", ("rarity", most));
    }

    /// <summary>Has gems cut, sets them where they fit, and improves and merges them.</summary>
    private void VisitJeweller()
    {
        if (own.GemJob.Runs && own.GemJob.SecondsLeft(now) == 0)
            Ask("hero/claim_gem");
        if (!own.GemJob.Runs && CanPay(Misc.getGemPrice("common")))
            Ask("hero/create_gem");
        foreach (var item in Worn)
            foreach (var (place, socket) in item.gems.vars.Index())
                if (socket.id == 0 && own.Gems.Find(gem => !gem.is_binded && gem.keyword == socket.name) is { } gem)
                    Ask("hero/bind_gem", ("id", gem.id), ("item_id", item.id), ("idx", place));
        foreach (var gem in own.Gems.Where(gem => CanPay(Misc.getUpgradePrice(gem))))
            Ask("hero/upgrade_gem", ("id", gem.id));
        var ripe = own.Gems.Find(gem => own.Gems.Exists(other => Misc.canMerge(gem, other)));
        if (ripe != null && CanPay(Misc.getGemPrice(Misc.GetNextRarity(ripe.rarity))))
            Ask("hero/merge_gems", ("id1", ripe.id), ("id2", own.Gems.Find(other => Misc.canMerge(ripe, other))!.id));
    }

    /// <summary>Before he breaks the item up.</summary>
    private void TakeGems(CharacterItemData item)
    {
        foreach (var (place, socket) in item.gems.vars.Index())
            if (own.Gems.Find(gem => gem.id == socket.id) is { } gem
                && AppSettings.gems.GetUnbindPrice(gem.rarity) is [var resource, var price] && own.Wallet[resource] >= int.Parse(price))
                Ask("hero/unbind_gem", ("item_id", item.id), ("idx", place));
    }

    private bool CanPay(List<(string Name, int Amount)> price) => price.Count > 0 && price.All(cost => own.Wallet[cost.Name] >= cost.Amount);
}
