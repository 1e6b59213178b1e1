namespace LocalServer;

/// <summary>The hero screen: what the hero has and wears.</summary>
internal static class HeroPaths
{
    public static CharacterData Own(Request request)
    {
        var player = request.Player;
        var hero = HeroOf(player);
        hero.items = player.Items;
        hero.skins = player.Skins;
        hero.runes = player.Runes;
        hero.pets = player.Pets;
        hero.gems = player.Gems;
        hero.invent_limit = player.Room;
        hero.invent_buy_cnt = player.RoomBought;
        hero.tal_left_pts = player.Wallet.tal_pts;
        hero.crystals = player.Wallet.crystals;
        return hero;
    }

    /// <summary>Another player's hero, as it stands there: worn things only, and no balances.</summary>
    public static CharacterData Other(Request request) =>
        HeroOf(request.Store.FindPlayer(request.Number("id")) ?? throw new Refused(Code.NoSuchHero));

    public static object Items(Request request) =>
        new Dictionary<string, List<CharacterItemData>> { ["items"] = request.Player.Items };

    public static CharacterData Params(Request request) => new() { player_params = request.Player.Params() };

    public static CharacterWearData Wear(Request request)
    {
        var player = request.Player;
        var item = Find(player.Items, request.Number("id"));
        if (item.level_wmin > player.Level)
            throw new Refused(Code.Senseless, $"item {item.id} is for level {item.level_wmin}");
        var worn = player.Worn(item.slottype);
        if (worn == item)
            return new();
        if (worn != null)
            worn.is_wearing = false;
        item.is_wearing = true;
        item.is_new = false;
        return new CharacterWearData { prev_item = worn?.id ?? 0 };
    }

    public static BreakToPartsData Break(Request request)
    {
        var player = request.Player;
        var item = Find(player.Items, request.Number("id"));
        if (item.is_wearing || item.gems.vars.Exists(socket => socket.id != 0))
            throw new Refused(Code.Senseless, $"item {item.id} is in use");
        var part = new WorkshopPartData
        {
            key = item.rarity == "alien" ? "gorvinium" : "parts_" + item.rarity,
            add = AppSettings.workshop.recycle.GetValue<int>(item.rarity),
        };
        player.Items.Remove(item);
        player.Wallet[part.key] += part.add;
        return new BreakToPartsData { part = part };
    }

    public static BuyExtraSlotsData BuyRoom(Request request)
    {
        var player = request.Player;
        if (player.Room >= AppSettings.global.invent_max_items_cnt)
            throw new Refused(Code.Senseless, "there is all the room one can have");
        var price = Array.ConvertAll(AppSettings.global.invent_enlarge_price_arr, int.Parse);
        player.Pay("ruby", Math.Clamp(price[1] + price[2] * player.RoomBought, 1, price[3]));
        player.RoomBought++;
        return new() { invent_limit = player.Room, invent_buy_cnt = player.RoomBought, ruby = player.Wallet.ruby };
    }

    // The player has looked at something new.

    public static ClearNewItemData SeeItem(Request request)
    {
        Find(request.Player.Items, request.Number("id")).is_new = false;
        return new() { done = true };
    }

    public static ClearNewSkinData SeeSkin(Request request)
    {
        Find(request.Player.Skins, request.Number("id")).is_new = false;
        return new() { done = true };
    }

    public static ClearNewGemData SeeGem(Request request)
    {
        Owned(request.Player.Gems.Find(gem => gem.id == request.Number("id"))).is_new = false;
        return new() { done = true };
    }

    public static ClearNewRuneData SeeRune(Request request)
    {
        Owned(request.Player.Runes.Find(rune => rune.key == request.Text("key"))).is_new = false;
        return new() { done = true };
    }

    public static ClearNewPetData SeePet(Request request)
    {
        Owned(request.Player.Pets.Find(pet => pet.key == request.Text("key"))).is_new = false;
        return new() { done = true };
    }

    private static CharacterData HeroOf(Player player) => new()
    {
        profile = MainPaths.ProfileOf(player),
        items = player.Items.FindAll(item => item.is_wearing),
        skins = player.Skins.FindAll(skin => skin.is_wearing),
        runes = player.Runes.FindAll(rune => rune.is_wearing),
        pets = player.Pets.FindAll(pet => pet.is_wearing),
        gems = player.Gems.FindAll(gem => gem.is_binded),
        player_params = player.Params(),
        forever_buffs = new(),
        clan = new(),
    };

    private static CharacterItemData Find(List<CharacterItemData> things, int id) => Owned(things.Find(thing => thing.id == id));

    private static T Owned<T>(T? thing) where T : class =>
        thing ?? throw new Refused(Code.Senseless, "the player has no such thing");
}
