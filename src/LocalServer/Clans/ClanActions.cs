namespace LocalServer;

/// <summary>
/// The actions of clan members, both players and computer players. Each is written to the chat and pushed to the members who are
/// listening. The caller checks whether the member has the right to it: see <see cref="ClanRanks"/>.
/// </summary>
internal sealed partial class ClanActions(Store store, Pushes pushes, int now)
{
    /// <summary>
    /// Ids of messages and clans are the seconds since this server time. If an id is taken, the next higher one is used.
    /// </summary>
    private const int IdStartTime = 1_700_000_000;

    /// <summary>
    /// Adds a message to the chat and pushes it to all members except its author, who gets it with the answer to his request.
    /// </summary>
    public ClanMessage Write(Clan clan, ClanMessage message)
    {
        var messages = store.ChatOf(clan).Messages;
        message.Id = Math.Max(now - IdStartTime, messages.Count > 0 ? messages[^1].Id + 1 : 1);
        message.Time = now;
        messages.Add(message);
        if (messages.Count > ClanChat.MaxMessages)
            messages.RemoveRange(0, messages.Count - ClanChat.MaxMessages);

        foreach (var member in clan.Members)
            if (member.Id != message.Player && pushes.IsListening(member.Id))
                pushes.Send(member.Id, "Clan_message", ToData(clan, message, member.Id));
        return message;
    }

    public ClanMessage Say(Clan clan, int player, string text) => WriteEvent(clan, "msg", player, text: text);

    /// <summary>For computer players.</summary>
    /// <param name="line">See <see cref="ClanMessage.Line"/>.</param>
    public ClanMessage Say(Clan clan, int player, string[] line) =>
        Write(clan, new() { Player = player, Nick = store.FaceOf(player).Nick, Line = line });

    /// <summary>The record in which a player gets a message, in his language.</summary>
    public ClanMessageData ToData(Clan clan, ClanMessage message, int reader) => new()
    {
        id = message.Id,
        cln_id = clan.Id,
        prf_id = message.Player,
        prf_nick = message.Nick,
        prf_id_to = message.About,
        prf_nick_to = message.AboutNick,
        type = message.Type,
        text = message.Line.Length > 0 ? Chatter.ToText(LanguageOf(reader), message.Line) : message.Text,
        uptime = Math.Max(0, now - message.Time),
    };

    private string LanguageOf(int player) => store.FindPlayer(player)?.Language ?? "";

    /// <summary>
    /// Adds a message about something that a player has done. If it concerns another player, that is <paramref name="about"/>.
    /// </summary>
    private ClanMessage WriteEvent(Clan clan, string type, int player, int about = 0, string text = "") => Write(clan, new()
    {
        Type = type,
        Player = player,
        Nick = store.FaceOf(player).Nick,
        About = about,
        AboutNick = about == 0 ? "" : store.FaceOf(about).Nick,
        Text = text,
    });

    private void PushToAll(Clan clan, ClanActionData action) =>
        clan.Members.ForEach(member => pushes.Send(member.Id, "Clan_data", action));
}
