namespace LocalServer;

/// <summary>What everyone begins with.</summary>
internal static class NewPlayer
{
    /// <summary>The game takes this name for none.</summary>
    public const string Nick = "Gorvin Hero";

    private static readonly string[] Worn = ["weapon", "boots", "chest", "helmet"];

    /// <summary>For the player to put on.</summary>
    private static readonly string[] InBag = ["gloves", "pants"];

    public static Player Create(int id, string account, Random random, int now)
    {
        var player = new Player { Id = id, Account = account, Nick = Nick };
        player.Energy.Fill(now);
        player.Energy.Add(AppSettings.energy.first_day, now);
        player.Shop.StartRubyWaits(now);
        player.Wallet.coins = 500;
        player.Wallet.ruby = 50;
        foreach (var slot in Worn)
            player.AddItem(Loot.Make(slot, "common", player.Level, random)).is_new = false;
        foreach (var slot in InBag)
            player.AddItem(Loot.Make(slot, "common", player.Level, random)).is_wearing = false;
        return player;
    }
}
