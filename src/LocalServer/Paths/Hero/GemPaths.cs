namespace LocalServer;

internal static class GemPaths
{
    public static readonly PathTable Table = new()
    {
        { "hero/bind_gem", Bind },
        { "hero/unbind_gem", Unbind },
        { "hero/diffuse_gem", Diffuse },
        { "hero/clear_gem", MarkSeen },
    };

    /// <summary>Setting a gem is free. If there is another gem in the socket, taking that one out has its usual price.</summary>
    private static GemBindData Bind(Request request)
    {
        var player = request.Player;
        var gem = player.FindGem(request.Number("id"));
        var socket = FindSocket(request);
        var answer = new GemBindData { done = true };
        if (gem.is_binded || gem.keyword != socket.name)
            throw new Refused(ErrorCode.InvalidRequest, $"gem {gem.id} doesn't fit there");

        if (EmptySocket(player, socket) is { } old)
        {
            answer.prev_gem_id = old.id;
            answer.coins = player.Wallet.coins;
            answer.ruby = player.Wallet.ruby;
        }
        socket.id = gem.id;
        gem.is_binded = true;
        gem.is_new = false;
        return answer;
    }

    private static GemUnbindData Unbind(Request request)
    {
        var player = request.Player;
        if (EmptySocket(player, FindSocket(request)) is not { } gem)
            return new() { done = true };
        return new() { done = true, prev_gem_id = gem.id, coins = player.Wallet.coins, ruby = player.Wallet.ruby };
    }

    private static GemDiffuseData Diffuse(Request request)
    {
        var player = request.Player;
        var gem = player.FindGem(request.Number("id"));
        if (gem.is_binded)
            throw new Refused(ErrorCode.InvalidRequest, $"gem {gem.id} is in a socket");
        var dust = AppSettings.gems.GetDust(gem.rarity);
        player.Gems.Remove(gem);
        player.Wallet.dust += dust;
        return new() { done = true, dust_add = dust };
    }

    /// <summary>The gem may be gone by now, as it was merged or ground to dust.</summary>
    private static ClearNewGemData MarkSeen(Request request)
    {
        request.Player.Gems.Find(gem => gem.id == request.Number("id"))?.is_new = false;
        return new() { done = true };
    }

    private static CharacterItemGemVars FindSocket(Request request)
    {
        var item = request.Player.FindItem(request.Number("item_id"));
        var index = request.Number("idx");
        return item.gems.vars.ElementAtOrDefault(index)
            ?? throw new Refused(ErrorCode.InvalidRequest, $"item {item.id} has no socket {index}");
    }

    /// <summary>Takes the gem out of a socket, for its price.</summary>
    /// <returns>The gem; null for an empty socket, which costs nothing.</returns>
    private static GemItemData? EmptySocket(Player player, CharacterItemGemVars socket)
    {
        if (player.Gems.Find(gem => gem.id == socket.id) is not { } gem)
            return null;
        player.Pay(AppSettings.gems.GetUnbindPrice(gem.rarity));
        socket.id = 0;
        gem.is_binded = false;
        return gem;
    }
}
