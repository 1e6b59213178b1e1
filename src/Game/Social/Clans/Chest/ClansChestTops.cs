namespace Game;

/// <summary>Who has won most for the chest: the members of the player's clan, or the clans.</summary>
public class ClansChestTops : ClanTopsPage
{
    private int topEventType;

    /// <summary>What the list of members is about; that of the clans has tabs there.</summary>
    public Node clanDescription = null!;

    public DropDown periodChoice = null!;
    public Node membersPanel = null!;
    public LongGrid membersList = null!;

    /// <summary>The player himself, when one would have to look for him.</summary>
    public ClansPlayerTr ownRow = null!;

    /// <summary>The members that are seen at first.</summary>
    public int maxRowsInScreen = 5;

    public TopClansList clansList = null!;

    /// <summary>The members of the player's clan.</summary>
    public List<ClanUserData> users { get; set; } = [];

    /// <summary>What the server calls the list that was chosen.</summary>
    private string ListType =>
        (topType == "MyClan" ? "my_clan" : topSubType == "World" ? "clan_all" : "clan_region") + (topEventType == 1 ? "_prev" : "");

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
            // The one of a tab that was left may come late.
            if (Working && answer.Echo("type") == ListType) Show(answer.Read<ClanChestTopData>());
        });
    }

    protected override void Load()
    {
        (clanDescription.Active, areaTabs.Node.Active) = (topType == "MyClan", topType == "Clans");
        Dictionary<string, string> type = new() { ["type"] = ListType };
        NetworkController.Instance?.doBackgroundRequest("chestTopListData", "clans/chest_top", type, sendData: type);
    }

    private void Show(ClanChestTopData data)
    {
        var areClans = data.list_clans.Count > 0;
        (clansList.Node.Active, membersPanel.Active) = (areClans, !areClans);
        if (areClans)
        {
            clansList.myPlace = -1;
            clansList.list = data.list_clans;
            return;
        }
        Show(data.list_users);
    }

    private void Show(List<ClanUserData> members)
    {
        for (var i = 0; i < members.Count; i++)
        {
            members[i].idx = i + 1;
            members[i].priv_lvl = users.Find(user => user.id == members[i].id)?.priv_lvl ?? 0;
        }
        var most = members.Count > 0 ? Math.Max(1, members[0].bwins) : 1;
        membersList.Show(members.Count, (cell, index) => Fill(cell.Get<ClansPlayerTr>()!, members[index]));
        var own = members.Find(static member => member.id == AppData.myId);
        ownRow.Node.Active = own?.idx > maxRowsInScreen;
        if (own != null) Fill(ownRow, own);

        void Fill(ClansPlayerTr row, ClanUserData member)
        {
            row.Node.Name = "Item_" + member.id;
            row.userData = member;
            Misc.setFill(row.Node.Find("Part")!, (float)member.bwins / most);
        }
    }
}
