namespace Game;

/// <summary>Who has won most for the chest: the members of the player's clan, or the clans.</summary>
public class ClansChestTops : ClanTopsPage
{
    private int topEventType;

    /// <summary>What the list of members is about; that of the clans has tabs there.</summary>
    public Node clanDescription = null!;

    public Node subTabsPanel = null!;
    public DropDown periodChoice = null!;
    public LongGrid membersList = null!;
    public TopClansList clansList = null!;

    /// <summary>The members of the player's clan.</summary>
    public List<ClanUserData> users { get; set; } = [];

    /// <param name="period">0 for this chest, 1 for the one before.</param>
    public void onTopTypeChanged(int period)
    {
        topEventType = period;
        updateData();
    }

    protected override void OnCreate()
    {
        periodChoice.Options = [JsonLocalization.Localize("Popup.Clan.Label_chest_this"), JsonLocalization.Localize("Popup.Clan.Label_chest_last")];
        base.OnCreate();
        this.ListenToAnswer("chestTopListData", answer =>
        {
            if (Working) Show(answer.Read<ClanChestTopData>());
        });
    }

    protected override void Load()
    {
        (clanDescription.Active, subTabsPanel.Active) = (topType == "MyClan", topType == "Clans");
        var type = topType == "MyClan" ? "my_clan" : topSubType == "World" ? "clan_all" : "clan_region";
        NetworkController.Instance?.doBackgroundRequest("chestTopListData", "clans/chest_top", new() { ["type"] = type + (topEventType == 1 ? "_prev" : "") });
    }

    private void Show(ClanChestTopData data)
    {
        var areClans = data.list_clans.Count > 0;
        (clansList.Node.Active, membersList.Node.Parent!.Active) = (areClans, !areClans);
        if (areClans)
        {
            clansList.myPlace = -1;
            clansList.list = data.list_clans;
            return;
        }
        var members = data.list_users;
        var most = Math.Max(1, members.Select(static member => member.bwins).DefaultIfEmpty().Max());
        membersList.Show(members.Count, (cell, index) =>
        {
            var member = members[index];
            member.idx = index + 1;
            member.priv_lvl = users.Find(user => user.id == member.id)?.priv_lvl ?? 0;
            cell.Name = "Item_" + member.id;
            cell.Get<ClansPlayerTr>()!.userData = member;
            Misc.setFill(cell.Find("Part")!, (float)member.bwins / most);
        });
    }
}
