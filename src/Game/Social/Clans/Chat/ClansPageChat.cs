using System.Globalization;

namespace Game;

/// <summary>
/// The clan's chat. All its messages are in <see cref="messages"/>, whatever has happened to them since; the bubbles follow.
/// </summary>
public partial class ClansPageChat : Component
{
    private List<ClanMessageData> _messages = [];

    /// <summary>There may be older messages than those that are here.</summary>
    private bool allowFetchMessages;

    public ChatColumn column = null!;
    public ChatInput input = null!;
    public ClanEnergyButton energy = null!;

    /// <summary>Seen as long as nobody has said anything.</summary>
    public Node emptyHint = null!;

    /// <summary>The energy requests that the player has answered.</summary>
    public List<int> energy_cms_ids { get; set; } = [];

    public int energy_stamp { set => energy.energy_stamp = value; }

    public List<ClanUserData> users { get; set; } = [];

    /// <summary>Newest first.</summary>
    public List<ClanMessageData> messages
    {
        get => _messages;
        set
        {
            _messages = value;
            NoteReceipt(value);
            setLastCmsId(value is [var newest, ..] ? newest.id : 0);
            Begin();
        }
    }

    /// <summary>The newest message that the player has been told of.</summary>
    public static int getLastCmsId() => LocalStorageController.settings.GetInt("ClanLastCmsId");

    public static void setLastCmsId(int id)
    {
        LocalStorageController.settings.Set("ClanLastCmsId", id);
        LocalStorageController.settings.Flush();
    }

    private static void NoteSeen(int id) => setLastCmsId(Math.Max(id, getLastCmsId()));

    public void onInviteClick() => networkController?.doRequest("inviteFriendData", "social/invite_friend", new() { ["no_award"] = "1" });

    private static NetworkController? networkController => NetworkController.Instance;

    protected override void OnCreate()
    {
        column.wantsOlder = ShowOlder;
        input.onSent = (id, text) => AddOwn(id, "msg", text);
        energy.onClaimed = (id, need) => AddOwn(id, "energy", $"0,{need}");
        this.Listen<NotificationEventParam>("onClanNotification", Hear);
        this.ListenToAnswer("fetchNewMessages", answer => AddNew(answer.Read<ClanMessagesList>().messages ?? []));
        this.ListenToAnswer("fetchOldMessages", answer => AddOld(answer.Read<ClanMessagesList>().messages ?? []));
        this.ListenToAnswer("refreshMessagesById", answer => Refresh(answer.Echo("ids"), answer.Read<ClanMessagesList>().messages ?? []));
        this.ListenToAnswer("chatJoinRequestAction", answer => Remove(answer.Read<ChatJoinRequestData>().cms_id));
        this.ListenToAnswer("chatSendEnergy", answer => NoteEnergy(answer.Read<SendEnergyData>()));
        // With another rank he may do more, or less.
        this.Listen<ClanProfileData>(_ =>
        {
            foreach (var request in bubbles.Values.Where(static bubble => bubble.data.type == "req")) DrawJoinRequest(request);
        });
        // Somebody else was quicker.
        this.ListenToRefusal("chatSendEnergy", _ => RefreshRequests());
        this.ListenToRefusal("chatJoinRequestAction", _ => RefreshRequests());
    }

    protected override void OnEnable() => Run(async steps =>
    {
        while (true)
        {
            Sweep();
            await steps.RealSeconds(60);
        }
    });

    private void Hear(NotificationEventParam news)
    {
        if (news.keyword == "Clan_message" && Json.Read<ClanMessageData>(news.dataStr) is { id: > 0 } message)
        {
            // One that is told at once is always meant to be seen.
            message.flag = 0;
            Add(message);
            NoteSeen(message.id);
        }
        else if (news.keyword == "Clan_data" && Json.Read<ClanActionData>(news.dataStr) is { cms_id: > 0 } action)
        {
            if (action.type == "delete") Remove(action.cms_id);
            else if (action.type == "energy") Change(action.cms_id, message => message.text = action.value);
        }
    }

    private void AddNew(List<ClanMessageData> news)
    {
        for (var i = news.Count - 1; i >= 0; i--) Add(news[i]);
        if (news is [var newest, ..]) NoteSeen(newest.id);
        RefreshRequests();
    }

    /// <summary>What the player has said himself is shown once the server has it.</summary>
    private void AddOwn(int id, string type, string text)
    {
        // If others have spoken meanwhile and he wasn't told, the clan tells now.
        ClanNews.Instance?.clanChatRefresh();
        Add(new() { id = id, prf_id = AppData.myId, prf_nick = AppData.profileData.profile.nick, type = type, text = text });
        NoteSeen(id);
    }

    private void Add(ClanMessageData message)
    {
        if (messages.Exists(known => known.id == message.id)) return;
        NoteReceipt([message]);
        var place = messages.FindIndex(known => known.id < message.id);
        if (place < 0) place = messages.Count;
        messages.Insert(place, message);
        if (place <= shown) ShowNew(place);
        if (message.type == "msg" && message.prf_id == AppData.myId) input.NoteArrived(message.text);
    }

    private void FetchOld()
    {
        if (!allowFetchMessages || messages is not [.., var oldest]) return;
        allowFetchMessages = false;
        networkController?.doBackgroundRequest("fetchOldMessages", "clans/msg_offset", new() { ["offset"] = oldest.id.ToString(CultureInfo.InvariantCulture) });
    }

    private void AddOld(List<ClanMessageData> page)
    {
        allowFetchMessages = MayBeMore(page);
        NoteReceipt(page);
        messages.AddRange(page.Where(old => !messages.Exists(known => known.id == old.id)).ToList());
    }

    /// <summary>A page that is full to the brim is all that the server keeps.</summary>
    private static bool MayBeMore(List<ClanMessageData> page) => page.Count > 0 && page.Count < AppSettings.clans.clan_chat_max_msgs;

    private static void NoteReceipt(List<ClanMessageData> received) => received.ForEach(static message => message.received = Time.Real);
}
