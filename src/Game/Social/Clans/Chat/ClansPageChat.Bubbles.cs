namespace Game;

/// <summary>Creates the chat's bubbles and chooses their layout.</summary>
public partial class ClansPageChat
{
    /// <summary>Number of bubbles created in a frame. More would delay it.</summary>
    private const int BubblesPerFrame = 6;

    private readonly Dictionary<int, ClansChatMessage> bubbles = [];

    /// <summary>
    /// Number of <see cref="messages"/>, counted from the newest, that were processed. Some kinds of messages have no bubble.
    /// </summary>
    private int processedCount;

    public Template eventBubble = null!;
    public Template energyBubble = null!;
    public Template joinBubble = null!;
    public Template otherBubble = null!;
    public Template ownBubble = null!;

    private void ShowMessages()
    {
        allowFetchMessages = MayHaveOlder(messages);
        column.rows.DestroyChildren();
        bubbles.Clear();
        processedCount = 0;
        ShowOlder();
        column.ScrollToEnd();
        emptyHint.Active = messages.Count == 0;
    }

    /// <summary>Adds older messages when the player comes close to the first bubble.</summary>
    private void ShowOlder()
    {
        if (processedCount < messages.Count)
            column.KeepPosition(CreateOlderBubbles);
        else
            FetchOld();
    }

    private void CreateOlderBubbles()
    {
        for (var i = 0; i < BubblesPerFrame && processedCount < messages.Count; i++)
        {
            var message = messages[processedCount];
            processedCount++;
            CreateBubble(message)?.Node.Index = 0;
        }
    }

    private void ShowNewMessage(int index)
    {
        processedCount++;
        emptyHint.Active = false;
        if (CreateBubble(messages[index]) is not { } bubble)
            return;
        // The message has arrived late, after newer ones: its bubble goes above theirs.
        for (var newer = index - 1; newer >= 0; newer--)
            if (bubbles.TryGetValue(messages[newer].id, out var next))
            {
                bubble.Node.Index = next.Node.Index;
                return;
            }
    }

    private ClansChatMessage? CreateBubble(ClanMessageData message)
    {
        if (message.flag != 0 || FindTemplate(message) is not { } template)
            return null;
        var bubble = template.Create<ClansChatMessage>(column.rows)!;
        bubble.Node.Name = $"Msg_{message.id}";
        bubbles[message.id] = bubble;
        UpdateBubble(bubble, message);
        return bubble;
    }

    private Template? FindTemplate(ClanMessageData message)
    {
        var hasNick = NickOf(message.prf_nick, message.prf_id).Length > 0
            || NickOf(message.prf_nick_to, message.prf_id_to).Length > 0;
        if (!hasNick)
            return null;
        switch (message.type)
        {
            case "msg":
                return message.prf_id == AppData.myId ? ownBubble : otherBubble;
            case "req":
                return joinBubble;
            case "energy":
                return IsOpen(message) ? energyBubble : null;
            case "enrg_sent":
                return null;
            case "join" or "leave" or "kick" or "priv_u" or "priv_d" or "inv_a" or "inv_r" or "req_a" or "req_r":
                return eventBubble;
            default:
                Log.Warn($"Unknown type of clan message: {message.type}");
                return null;
        }
    }

    private void UpdateBubble(ClansChatMessage bubble, ClanMessageData message)
    {
        var first = (Id: message.prf_id, Nick: NickOf(message.prf_nick, message.prf_id));
        var second = (Id: message.prf_id_to, Nick: NickOf(message.prf_nick_to, message.prf_id_to));
        // The player who was accepted or rejected matters more than the member who decided it.
        if (message.type is "req_a" or "req_r")
            (first, second) = (second, first);

        bubble.Show(message, first.Nick, getPlayerPrivName(first.Id), ChatTexts.TextOf(message, second.Nick));
        bubble.face?.skin = FindUser(first.Id)?.skin ?? "";
        bubble.titleClickAction = () => Misc.showProfile(first.Id);
        bubble.msgClickAction = second.Id > 0 ? () => Misc.showProfile(second.Id) : null;

        if (message.type == "req")
            DrawJoinRequest(bubble);
        else if (message.type == "energy")
            DrawEnergyRequest(bubble);
    }

    /// <summary>Null for a player who has left the clan.</summary>
    private ClanUserData? FindUser(int id) => users.Find(user => user.id == id);

    private string NickOf(string nick, int id) => nick.Length > 0 || id <= 0 ? nick : FindUser(id)?.nick ?? "";

    /// <summary>The member's clan rank. For a player who has left the clan it is the lowest.</summary>
    private string getPlayerPrivName(int id) => ChatTexts.RankName(FindUser(id)?.priv_lvl ?? 0);

    private void Remove(int id)
    {
        if (id <= 0)
            return;
        // The flag hides the message also if its bubble is created later.
        messages.Find(message => message.id == id)?.flag = 1;
        if (bubbles.Remove(id, out var bubble))
            bubble.Node.Destroy();
    }
}
