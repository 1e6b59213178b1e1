using System.Globalization;

namespace LocalServer;

/// <summary>What members say, and the energy that they give each other.</summary>
internal static class ClanChatPaths
{
    public static readonly PathTable Table = new()
    {
        { "clans/msg_offset", Continue },
        { "clans/msg_by_id", Refresh },
        { "clans/send_msg", Say },
        { "clans/energy_query", AskEnergy },
        { "clans/send_energy", GiveEnergy },
    };

    private const int LongestMessage = 500, MostLines = 8;

    /// <summary>The game asks for more only after less than this, so a page is always shorter.</summary>
    private static int PageSize => AppSettings.clans.clan_chat_max_msgs / 2;

    /// <summary>The messages before a place in the chat, newest first.</summary>
    public static List<ClanMessageData> Page(Request request, Clan clan, int end) =>
        Send(request, clan, request.Store.ChatOf(clan).Messages[Math.Max(0, end - PageSize)..end]);

    /// <summary>All that is new since a message, or what was before it.</summary>
    private static ClanMessagesList Continue(Request request)
    {
        // Who was just expelled may still ask.
        if (request.FindClan() is not var (clan, _))
            return new() { messages = [] };
        var (messages, offset) = (request.Store.ChatOf(clan).Messages, request.Number("offset"));
        return new()
        {
            messages = request.Number("new") == 1
                ? Send(request, clan, messages.FindAll(message => message.Id > offset))
                : Page(request, clan, messages.Count(message => message.Id < offset)),
        };
    }

    private static ClanMessagesList Refresh(Request request)
    {
        var (clan, ids) = (request.OwnClan(), request.Text("ids").Split(','));
        return new()
        {
            messages = Send(request, clan, request.Store.ChatOf(clan).Messages.FindAll(message => ids.Contains(message.Id.ToString(CultureInfo.InvariantCulture)))),
        };
    }

    private static ChatSendMessageData Say(Request request)
    {
        var (clan, text) = (request.OwnClan(), Names.Shorten(Names.Cut(request.Text("text"), LongestMessage), MostLines));
        return new() { cms_id = string.IsNullOrWhiteSpace(text) ? 0 : request.Room().Say(clan, request.Player.Id, text).Id };
    }

    private static ClaimEnergyData AskEnergy(Request request)
    {
        var (player, clan, now) = (request.Player, request.OwnClan(), request.Now);
        if (player.Energy.ToData(now) is var energy && energy.count >= energy.limit)
            throw new Refused(Code.EnergyFull);
        if (player.NextClanEnergy > now)
            throw new Refused(Code.TooOften);
        player.NextClanEnergy = now + Player.ClanEnergyPause;
        return new()
        {
            cms_id = request.Room().AskEnergy(clan, player.Id).Id,
            energy_stamp = Player.ClanEnergyPause,
            energy_lim = AppSettings.clans.clan_req_enrg_max,
        };
    }

    private static SendEnergyData GiveEnergy(Request request)
    {
        var (player, clan, room) = (request.Player, request.OwnClan(), request.Room());
        var message = request.Store.ChatOf(clan).Messages.Find(message => message.Id == request.Number("id"));
        // Others may have been faster.
        if (message == null || !room.CanGive(message, player.Id))
            throw new Refused(Code.EnergyFull);
        var given = room.GiveEnergy(clan, message, player.Id);
        return new() { done = true, cms_id = message.Id, cms_energy = given, energy = player.Energy.ToData(request.Now), coins = player.Wallet.coins };
    }

    private static List<ClanMessageData> Send(Request request, Clan clan, List<ClanMessage> messages)
    {
        var room = request.Room();
        return [.. messages.Select(message => room.Send(clan, message, request.Player.Id)).Reverse()];
    }
}
