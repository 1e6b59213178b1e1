using System.Globalization;

namespace LocalServer;

/// <summary>
/// Leaves an item, or a part of it, to chance once more. Nobody can tell from the item whether that has happened already,
/// so the game sends a new word with each reroll: the same word again changes nothing and is answered as before.
/// </summary>
internal static class RerollPaths
{
    public static readonly PathTable Table = new()
    {
        { "hero/reroll_item", Reroll },
        { "hero/reroll_buy_ads", WatchVideo },
    };

    private static object Reroll(Request request)
    {
        var (player, item, word) = (request.Player, request.Player.FindItem(request.Number("id")), request.Text("once"));
        var isNew = word == "" || word != player.LastReroll;
        player.LastReroll = word;
        return request.Text("type") switch
        {
            "full" => RerollAll(request, item, isNew),
            "value" or "skill" or "ext_var" => RerollPart(request, item, isNew),
            _ => throw new Refused(Code.Senseless, "there is no such reroll"),
        };
    }

    private static RerollNewItemData RerollAll(Request request, CharacterItemData item, bool isNew)
    {
        var player = request.Player;
        var kind = Misc.getRerollKind(item);
        if (isNew)
        {
            if (item.gems.vars.Exists(socket => socket.id != 0))
                throw new Refused(Code.Senseless, $"item {item.id} has gems, which would be lost");
            if (player.FreeRerolls.GetValueOrDefault(kind) > 0)
                player.FreeRerolls[kind]--;
            else
                player.Pay([("ruby", Misc.getFullRerollPrice(kind))]);
            Loot.Roll(item, request.Random);
        }
        return new() { item = item, ruby = player.Wallet.ruby, full_reroll = player.FreeRerolls.GetValueOrDefault(kind, -1) };
    }

    private static WorkshopRerollItemData RerollPart(Request request, CharacterItemData item, bool isNew)
    {
        var (player, type) = (request.Player, request.Text("type"));
        if (isNew)
        {
            if (player.Rerolls > 0)
                player.Rerolls--;
            else
                player.Pay([("coins", Misc.getRerollPrice(item.rarity, type))]);
            Change(request, item, type);
        }
        var answer = new WorkshopRerollItemData { item_id = item.id, coins = player.Wallet.coins, reroll_cnt = player.Rerolls };
        switch (type)
        {
            case "value":
                answer.value = item.value;
                break;
            case "skill":
                answer.skill = $"{item.skill.key},{item.skill.effect}:{item.skill.prcnt}";
                break;
            default:
                var stat = item.ext_vars.vars![player.LastRerollPlace];
                answer.ext_var = $"{stat.name}:{stat.value.ToString(CultureInfo.InvariantCulture)}";
                break;
        }
        return answer;
    }

    private static void Change(Request request, CharacterItemData item, string type)
    {
        switch (type)
        {
            case "value":
                Loot.RollValue(item, request.Random);
                break;
            case "skill":
                Loot.RollSkill(item, request.Random);
                break;
            default:
                var place = item.ext_vars.vars?.FindIndex(stat => stat.name == request.Text("var_name")) ?? -1;
                if (place < 0)
                    throw new Refused(Code.Senseless, $"item {item.id} has no such stat");
                Loot.RollStat(item, place, request.Random);
                request.Player.LastRerollPlace = place;
                break;
        }
    }

    /// <summary>A free reroll. The game says the how-manieth of today it is, so that a lost answer brings no second one.</summary>
    private static RerollAdsData WatchVideo(Request request)
    {
        var (player, now) = (request.Player, request.Now);
        var today = player.RerollVideosToday(now);
        if (request.Text("count") == "" || request.Number("count") > today)
        {
            if (today >= AppSettings.global.workshop_reroll_ads_limit)
                throw new Refused(Code.Senseless, "that was the last video for today");
            (player.RerollVideos, player.RerollVideosDay) = (today + 1, Days.Of(now));
            player.Rerolls++;
        }
        return new() { reroll_cnt = player.Rerolls };
    }
}
