namespace Balance;

internal partial class Gamer
{
    private int seen;

    /// <summary>Items found on this day, and how many of them the player has worn.</summary>
    public int Items { get; private set; }

    public int PutOn { get; private set; }

    private IEnumerable<CharacterItemData> Worn => own.Items.Where(item => item.is_wearing);

    /// <summary>Wears better items and recycles all others. Then spends resources.</summary>
    private void Tidy()
    {
        Items += own.Items.Count(item => item.id > seen);
        Seconds += LookAtItem * own.Items.Count(item => item.id > seen);
        PutOn += Worn.Count(item => item.id > seen);
        foreach (var item in own.Items.Where(item => !item.is_wearing && item.level_wmin <= Level).ToList())
        {
            if (Strength.Gain(Worn.ToList(), own.Params(now).ext_vars, item) <= 0)
                continue;
            Ask("hero/wear_item", ("id", item.id));
            PutOn++;
        }
        seen = own.LastThing;
        WearExtras();
        Note();
        foreach (var item in own.Items.Where(item => !item.is_wearing).ToList())
        {
            TakeGems(item);
            if (item.gems.vars.TrueForAll(socket => socket.id == 0))
                Ask("hero/break_into_parts", ("id", item.id));
        }
        LearnTalents();
        if (!spends)
            return;
        Grow();
        // Buys a chest only if it costs at most half of the resource.
        var chest = AppSettings.shop2.shop2_chests.Find(chest => chest.key is "equipment" or "campaign_legendary" && own.Wallet[chest.type] >= chest.price * 2 + (chest.type == "coins" ? Savings : 0));
        if (chest == null)
            return;
        Ask("shop2/chest_buy", ("chest", chest.key));
        Tidy();
    }

    /// <summary>Coins kept for crafting an item, if the player has all other resources for it.</summary>
    private int Savings => !own.Craft.Runs && Level >= AppSettings.permits.lvl_workshop && Misc.getCreatePrice(Wish.rarity) is { Count: > 0 } price
        && price.All(cost => cost.Name == "coins" || own.Wallet[cost.Name] >= cost.Amount) ? price.First(cost => cost.Name == "coins").Amount : 0;

    /// <summary>Wears new runes, pets and skins.</summary>
    private void WearExtras()
    {
        foreach (var rune in own.Runes.Where(rune => rune.is_new).ToList())
            Ask("hero/wear_rune", ("key", rune.key));
        foreach (var pet in own.Pets.Where(pet => pet.is_new).ToList())
            Ask("hero/hire_pet", ("key", pet.key));
        foreach (var skin in own.Skins.Where(skin => skin.is_new).ToList())
            Ask("hero/wear_skin", ("id", skin.id));
    }
}
