namespace LocalServer;

/// <summary>
/// What is done in a clan, whoever does it: a player by a request, or one of the computer by himself. Each deed stands in the
/// chat, and the members who play hear of it at once. Whether he may do it, the caller has checked: see <see cref="ClanRanks"/>.
/// </summary>
internal sealed partial class ClanRoom(Store store, Pushes pushes, int now)
{
    /// <summary>Messages count the seconds since then, as far as they can: so those of all clans grow.</summary>
    private const int FirstMoment = 1_700_000_000;

    /// <summary>Puts a message into the chat and tells all members but the one who has written it, whose answer tells him.</summary>
    public ClanMessage Write(Clan clan, ClanMessage message)
    {
        var messages = store.ChatOf(clan).Messages;
        message.Id = Math.Max(now - FirstMoment, messages.Count > 0 ? messages[^1].Id + 1 : 1);
        message.Time = now;
        messages.Add(message);
        if (messages.Count > ClanChat.Longest)
            messages.RemoveRange(0, messages.Count - ClanChat.Longest);
        foreach (var member in clan.Members)
            if (member.Id != message.Player && pushes.Reaches(member.Id))
                pushes.Send(member.Id, "Clan_message", Send(clan, message, member.Id));
        return message;
    }

    /// <summary>What a player has written, as he has written it.</summary>
    public ClanMessage Say(Clan clan, int player, string text) => Tell(clan, "msg", player, text: text);

    /// <summary>What a player of the computer says: the name of a line, and what goes into it.</summary>
    public ClanMessage Say(Clan clan, int player, string[] line) => Write(clan, new() { Player = player, Nick = store.FaceOf(player).Nick, Line = line });

    /// <summary>A message as a player gets it.</summary>
    public ClanMessageData Send(Clan clan, ClanMessage message, int reader) => new()
    {
        id = message.Id,
        cln_id = clan.Id,
        prf_id = message.Player,
        prf_nick = message.Nick,
        prf_id_to = message.About,
        prf_nick_to = message.AboutNick,
        type = message.Type,
        text = message.Line.Length > 0 ? Chatter.Text(store.FindPlayer(reader)?.Language ?? "", message.Line) : message.Text,
        uptime = Math.Max(0, now - message.Time),
    };

    /// <summary>Writes what a player has done, to another one if there is one.</summary>
    private ClanMessage Tell(Clan clan, string type, int player, int about = 0, string text = "") => Write(clan, new()
    {
        Type = type,
        Player = player,
        Nick = store.FaceOf(player).Nick,
        About = about,
        AboutNick = about == 0 ? "" : store.FaceOf(about).Nick,
        Text = text,
    });

    private void TellAll(Clan clan, ClanActionData action) => clan.Members.ForEach(member => pushes.Send(member.Id, "Clan_data", action));
}
