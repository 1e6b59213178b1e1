namespace LocalServer;

/// <summary>Notices who comes back after a long time.</summary>
internal sealed class Visits
{
    private const int AwaySeconds = 5 * Days.Seconds;

    /// <summary>When the player was here last.</summary>
    public int Last;

    /// <summary>He was away for long, and nobody has welcomed him yet.</summary>
    public bool IsBack;

    /// <summary>What he got for that, until the game has shown it.</summary>
    public ReturnBonusData? Welcome;

    public void AddVisit(int now)
    {
        IsBack |= Last > 0 && now - Last >= AwaySeconds;
        Last = Math.Max(Last, now);
    }

    /// <summary>Gives the player his welcome, if he is due one. More than the bag holds is no reason to send him away.</summary>
    public void GiveWelcomeReward(Player player, Random random, int now)
    {
        if (!IsBack)
            return;
        IsBack = false;
        Welcome = new() { coins = 300 + 20 * player.Level, gorvinium = 10, energy = 50, chest = "campaign_rare" };
        player.Wallet.coins += Welcome.coins;
        player.Wallet.gorvinium += Welcome.gorvinium;
        player.Energy.Add(Welcome.energy, now);
        Welcome.chest_items = player.OpenChest(Welcome.chest, random, now);
    }
}
