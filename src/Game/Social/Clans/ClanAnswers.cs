namespace Game;

/// <summary>The answers that bring the player into a clan or out of it, and change what he is there.</summary>
internal static class ClanAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        // Who has no clan gets a list of clans under the same name.
        ["clansData"] = static answer =>
        {
            var data = answer.Read<MyClanData>();
            if (data.id > 0) OwnClan.UpdateNewClan(data);
            else if (AppData.profileData.clan.id > 0) OwnClan.Expel();
            AppData.clanInvitations = data.invitations ?? [];
        },
        ["clanJoin"] = static answer => OwnClan.Join(answer.Read<ClanJoinData>().id),
        ["clanCreate"] = static answer =>
        {
            var data = answer.Read<ClanCreateData>();
            if (data.coins >= 0) AppData.setCoins(data.coins, "Clans", "Create");
            OwnClan.Join(data.id, OwnClan.Leader);
        },
        ["inviteToClanAction"] = static answer =>
        {
            var data = answer.Read<ClanInviteData>();
            if (data.accept) OwnClan.Join(data.id);
            else AppData.clanInvitations.RemoveAll(invitation => invitation.id == data.id);
        },
        ["clanChestData"] = static answer =>
        {
            if (answer.Read<ClanChestPageData>().chest is { } chest) OwnClan.SetChest(chest);
        },
        ["clanLeave"] = static answer =>
        {
            if (answer.Read<ClanLeaveData>() is { leave: true } or { destroy: true }) OwnClan.UpdateLeaveClan();
        },
        ["chatSendEnergy"] = static answer =>
        {
            var data = answer.Read<SendEnergyData>();
            if (data.cms_id <= 0) return;
            if (data.coins >= 0) AppData.setCoins(data.coins, "Energy", "Send");
            EventManager.TriggerEvent("updateEnergy", new TopBarEventParam { energy = data.energy });
        },
        ["clanStatusChange"] = static answer =>
        {
            // There is one leader: who makes another member that is his deputy from then on.
            if (answer.Read<ClanStatusChangeData>().priv_lvl == OwnClan.Leader) OwnClan.SetRank(OwnClan.Deputy);
        },
    };
}
