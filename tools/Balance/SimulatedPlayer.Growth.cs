namespace Balance;

/// <summary>Improves the hero. The player buys each upgrade as soon as he can pay for it.</summary>
internal partial class SimulatedPlayer
{
    private void Grow()
    {
        BuyPowers();
        if (Level >= AppSettings.permits.lvl_workshop)
            UseWorkshop();
        if (Level >= AppSettings.permits.lvl_jewelry)
            UseJeweller();
    }

    private void LearnTalents()
    {
        while (AppSettings.talents.items.Where(talent => talent.open_pts <= player.TalentPointsUsed && Learnt(talent) < talent.max_lvl).MinBy(Price) is { } next
            && Price(next) <= player.Wallet.tal_pts)
            Send("talents/upgrade", ("id", next.id));

        int Learnt(TalentData talent) => Misc.TalentLevels(player.Talents).GetValueOrDefault(talent.id);

        int Price(TalentData talent) => talent.points_arr[Learnt(talent)];
    }

    private void BuyPowers()
    {
        Send("hero/random_amps");
        var levels = AppSettings.amplifications.items.Select(power => (Power: power, Level: player.PowerLevel(power.id) + 1))
            .Where(next => next.Level < next.Power.values.Length && (next.Level > 0 || player.OfferedPowers.Contains(next.Power.id)))
            .Select(next => (next.Power.id, Price: Misc.GetAmpPrice(next.Power, next.Level, next.Level > 0 ? 0 : player.PowerCount))).ToList();
        if (levels.Count > 0 && levels.MinBy(next => next.Price) is var (id, price) && price <= player.Wallet.crystals)
            Send("hero/upgrade_amp", ("id", id));
    }

    /// <summary>The weakest worn item, which the player wants to replace.</summary>
    private CharacterItemData ItemToReplace => Worn.MinBy(item => item.level + item.stars)!;

    private void UseWorkshop()
    {
        if (player.Craft.Runs && player.Craft.SecondsLeft(now) == 0)
            Send("hero/claim_item");
        var worst = ItemToReplace;
        var rarity = Misc.rarities.SkipWhile(rarity => rarity != worst.rarity).LastOrDefault(rarity => CanPay(Misc.GetCreatePrice(rarity)));
        if (!player.Craft.Runs && rarity != null)
            Send("hero/create_item", ("rarity", rarity), ("slottype", worst.slottype));
        MeltParts();
        foreach (var item in Worn.Where(item => CanPay(Misc.GetUpgradePrice(item))))
            Send("hero/upgrade_item", ("id", item.id));
        foreach (var rune in player.Runes.Where(rune => CanPay(Misc.GetUpgradePrice(rune))))
            Send("hero/upgrade_rune", ("key", rune.key));
        foreach (var pet in player.Pets.Where(pet => CanPay(Misc.GetUpgradePrice(pet))))
            Send("hero/upgrade_pet", ("key", pet.key));
    }

    /// <summary>Melts parts of the rarity of which the player has most, if they are enough to melt twice.</summary>
    private void MeltParts()
    {
        if (player.Melting.Runs && player.Melting.SecondsLeft(now) == 0)
            Send("hero/claim_gorvinium");
        if (player.Melting.Runs)
            return;
        var most = Misc.rarities.Where(rarity => Misc.GetMeltPrice(rarity) is { Count: > 0 } price && price.All(cost => player.Wallet[cost.Name] >= cost.Amount * 2))
            .MaxBy(rarity => player.Wallet["parts_" + rarity] / Misc.GetMeltPrice(rarity)[0].Amount);
        if (most != null)
            Send("hero/melt_parts", ("rarity", most));
    }

    /// <summary>Creates gems, puts them into sockets, and upgrades and merges them.</summary>
    private void UseJeweller()
    {
        if (player.GemJob.Runs && player.GemJob.SecondsLeft(now) == 0)
            Send("hero/claim_gem");
        if (!player.GemJob.Runs && CanPay(Misc.GetGemPrice("common")))
            Send("hero/create_gem");
        foreach (var item in Worn)
            foreach (var (index, socket) in item.gems.vars.Index())
                if (socket.id == 0 && player.Gems.Find(gem => !gem.is_binded && gem.keyword == socket.name) is { } gem)
                    Send("hero/bind_gem", ("id", gem.id), ("item_id", item.id), ("idx", index));
        foreach (var gem in player.Gems.Where(gem => CanPay(Misc.GetUpgradePrice(gem))))
            Send("hero/upgrade_gem", ("id", gem.id));
        var mergeable = player.Gems.Find(gem => player.Gems.Exists(other => Misc.CanMerge(gem, other)));
        if (mergeable != null && CanPay(Misc.GetGemPrice(Misc.GetNextRarity(mergeable.rarity))))
            Send("hero/merge_gems", ("id1", mergeable.id), ("id2", player.Gems.Find(other => Misc.CanMerge(mergeable, other))!.id));
    }

    /// <summary>Removes the gems from an item that will be recycled.</summary>
    private void RemoveGems(CharacterItemData item)
    {
        foreach (var (index, socket) in item.gems.vars.Index())
            if (player.Gems.Find(gem => gem.id == socket.id) is { } gem
                && AppSettings.gems.GetUnbindPrice(gem.rarity) is [var resource, var price] && player.Wallet[resource] >= int.Parse(price))
                Send("hero/unbind_gem", ("item_id", item.id), ("idx", index));
    }

    private bool CanPay(List<(string Name, int Amount)> price) =>
        price.Count > 0 && price.All(cost => cost.Amount <= Spendable(cost.Name));

    private int Spendable(string resource) =>
        player.Wallet[resource] - (resource == "coins" ? WeakeningsInReserve * WeakeningPrice : 0);
}
