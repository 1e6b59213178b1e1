namespace Game;

/// <summary>The way out of the clan, wherever the player takes it.</summary>
internal static class ClanLeaving
{
    /// <param name="members">With the player himself. A leader can't leave them alone.</param>
    public static void Ask(int members)
    {
        if (AppData.profileData.clan.priv_lvl == OwnClan.Leader && members > 1)
            HintsController.Instance?.show(JsonLocalization.Localize("Popup.Clan.Error_leader_leave"));
        else
            PopupManager.Instance.Open(PopupType.CONFIRM, new ConfimOpenData(JsonLocalization.Localize("Popup.Clans.Confirm_leave"),
                static () => NetworkController.Instance?.doRequest("clanLeave", "clans/leave")));
    }
}
