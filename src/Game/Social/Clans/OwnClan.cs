namespace Game;

/// <summary>
/// The player's clan, as answers and messages change it. It lies in the profile, and only this class changes it. Whoever shows
/// it listens to <see cref="ClanProfileData"/>, which is never another player's clan.
/// </summary>
internal static class OwnClan
{
    public const int Deputy = 2, Leader = 3;

    private static ClanProfileData clan => AppData.profileData.clan;

    /// <summary>Changes what is known of it, and tells.</summary>
    public static void Change(Action<ClanProfileData> change)
    {
        change(clan);
        EventHolder<ClanProfileData>.Send(clan);
    }

    /// <summary>The player is a member now. What only the clan itself can tell comes with its first answer.</summary>
    public static void Join(int id, int rank = 0)
    {
        if (id <= 0 || id == clan.id) return;
        var known = AppData.clanInvitations.Find(invitation => invitation.id == id) ?? new();
        AppData.clanInvitations = [];
        Begin(new() { id = id, priv_lvl = rank, name = known.name, icon = known.icon });
    }

    /// <summary>All that the clan tells a member.</summary>
    public static void UpdateNewClan(MyClanData data)
    {
        if (data.id != clan.id) AppData.profileData.clan = new();
        Change(clan =>
        {
            (clan.id, clan.priv_lvl) = (data.id, data.priv_lvl);
            if (data.clan is not { } own) return;
            // A message may have told already that the chest is full.
            own.chest.complete |= clan.chest.complete;
            own.chest.exp_start = (float)Time.Real;
            (clan.name, clan.icon, clan.chest) = (own.name, own.icon, own.chest);
        });
    }

    /// <summary>Who has left his clan may still have one to open.</summary>
    public static void SetChest(ClanChestData chest)
    {
        chest.exp_start = (float)Time.Real;
        Change(clan => clan.chest = chest);
    }

    /// <summary>The player has left, or had to. A chest that waits for him stays his.</summary>
    public static void UpdateLeaveClan()
    {
        var chest = clan.chest;
        Begin(chest.complete ? new() { chest = new() { key = chest.key, levels = chest.levels, level = chest.ReadyLevel, complete = true } } : new());
    }

    /// <summary>Others have thrown the player out.</summary>
    public static void Expel()
    {
        HintsController.Instance?.show(JsonLocalization.Localize("Hint.Clan_kicked", clan.name));
        UpdateLeaveClan();
    }

    public static void SetRank(int rank)
    {
        if (rank != clan.priv_lvl) Change(clan => clan.priv_lvl = rank);
    }

    private static void Begin(ClanProfileData other)
    {
        AppData.profileData.clan = other;
        EventHolder<ClanProfileData>.Send(other);
    }
}
