namespace Game;

/// <summary>The answers that change gems. Those of the jeweller need its state, which the gem screens ask for first.</summary>
public partial class NetworkHandler
{
    private static JewelryData? Jewelry => EventHolder<JewelryData>.GetLast();

    private void ReceiveGems(NetworkDataParam answer)
    {
        switch (answer.name)
        {
            case "getJewelry":
                Send<JewelryData>(answer, static data => data.gemsData = new GemsHandlerData(data.gems));
                break;
            case "workshopData":
                EventHolder<GemsHandlerData>.Send(new GemsHandlerData(Read<WorkshopData>(answer).gems));
                break;
            case "clearNewGem":
                SendDone<ClearNewGemData>(answer, static data => data.done, data => data.id = Number(answer, "id"));
                break;
            case "bindGem":
                SendDone<GemBindData>(answer, static data => data.done, data => Bind(answer, data));
                break;
            case "unbindGem":
                SendDone<GemUnbindData>(answer, static data => data.done, data => Unbind(answer, data));
                break;
            case "mergeGem":
                SendDone<MergeGemData>(answer, static data => data.IsSucces || data.IsFailed, data => Merge(answer, data));
                break;
            case "upgradeGem":
                SendDone<UpgradeGemData>(answer, static data => data.isDone, data => Upgrade(answer, data));
                break;
            case "createGem":
                SendDone<CreateGemData>(answer, static data => data.isDone, Create);
                break;
            case "speedupGem":
                SendDone<SpeedupGemData>(answer, static data => data.isDone, static data =>
                {
                    AppData.profileData.indicators?.jewelry_create_exp = -1;
                    SetBalances(-1, data.ruby, -1, "SpeedupGem");
                });
                break;
            case "claimGem":
                SendDone<ClaimGemData>(answer, static data => data.isDone, static data =>
                {
                    AppData.profileData.indicators?.jewelry_create_exp = -1;
                    Jewelry?.gemsData?.Add(data.gem!);
                });
                break;
            case "DiffuseDustGem":
                SendDone<GemDiffuseData>(answer, static data => data.done, data =>
                {
                    data.id = Number(answer, "id");
                    AppData.dust += data.dust_add;
                    hero?.gemsData?.Remove(data.id);
                });
                break;
            case "buyScroll":
                SendDone<BuyScrollData>(answer, static data => data.scroll_add > 0, data =>
                {
                    data.rarity = Echo(answer, "scroll");
                    SetBalances(-1, data.ruby, -1, "Buy scroll");
                    if (Jewelry?.scrolls is { } scrolls) scrolls.SetCount(data.rarity, scrolls.GetCount(data.rarity) + data.scroll_add);
                });
                break;
            case "buyOfferData":
                foreach (var good in Read<ItemsCollectData>(answer).out_goods) ReceiveGood(answer, good);
                break;
        }
    }

    private void Bind(NetworkDataParam answer, GemBindData data)
    {
        data.gem_id = Number(answer, "gem_id");
        (data.item_id, data.gem_index) = (Number(answer, "item_id"), Number(answer, "gem_index"));
        hero?.gemsData?.Bind(data.gem_id, data.prev_gem_id);
        SetSocket(data.item_id, data.gem_index, data.gem_id);
        SetBalances(data.coins, data.ruby, -1, "Change gem", "Gems");
    }

    private void Unbind(NetworkDataParam answer, GemUnbindData data)
    {
        (data.item_id, data.gem_index) = (Number(answer, "item_id"), Number(answer, "gem_index"));
        hero?.gemsData?.Unbind(data.prev_gem_id);
        SetSocket(data.item_id, data.gem_index, 0);
        SetBalances(data.coins, data.ruby, -1, "Unbind gem", "Gems");
    }

    private void SetSocket(int item, int place, int gem)
    {
        var sockets = hero?.items?.Find(owned => owned.id == item)?.gems.vars;
        if (place >= 0 && place < sockets?.Count) sockets[place].id = gem;
    }

    private static void Merge(NetworkDataParam answer, MergeGemData data)
    {
        (data.idFirst, data.idSecond) = (Number(answer, "idFirst"), Number(answer, "idSecond"));
        SetBalances(data.coins, -1, data.dust, "Merge gem");
        if (data.scroll is { key.Length: > 0 } scroll) Jewelry?.scrolls.SetCount(scroll.key, scroll.value);
        if (Jewelry?.gemsData is not { } gems) return;
        if (data.IsFailed)
        {
            gems.DownLevel(data.idFirst, data.sub_level);
            gems.DownLevel(data.idSecond, data.sub_level);
        }
        else if (data.gem != null)
        {
            gems.Remove(data.DeleteGemId);
            gems.Upgrade(data.gem);
        }
    }

    private static void Upgrade(NetworkDataParam answer, UpgradeGemData data)
    {
        data.id = Number(answer, "id");
        SetBalances(data.coins, -1, data.dust, "Upgrade gem");
        Jewelry?.gemsData?.ChangeLevel(data.id, data.new_lvl);
    }

    private static void Create(CreateGemData data)
    {
        if (data.gem_instant_create >= 0) Misc.getStoreData("gem_instant_create", "")?.var = data.gem_instant_create;
        if (AppData.profileData.indicators is { } indicators)
            (indicators.jewelry_create_exp, indicators.jewelry_start_exp) = (data.timeleft, (int)Time.Real);
        SetBalances(data.coins, -1, data.dust, "Create gem");
    }

    /// <summary>Gems that came with an offer are shown by the offer itself.</summary>
    private static void ReceiveGood(NetworkDataParam answer, CollectedAwardsItem good)
    {
        if (good.type is not ("gem" or "gems_merge") || Jewelry?.gemsData is not { } gems) return;
        if (Json.Read<GemItemData>(good.data) is not { } gem) return;
        if (good.type == "gem")
        {
            gems.Add(gem);
            EventHolder<ClaimGemData>.Send(new ClaimGemData { gem = gem, doNotShowScreen = true });
        }
        else if (Json.Read<Offer2BufferData>(answer.sendData?.GetValueOrDefault("buffer")) is { gems: [_, var used, ..] })
        {
            gems.Remove(used.id);
            gems.Upgrade(gem);
            EventHolder<MergeGemData>.Send(new MergeGemData
            {
                idFirst = gem.id,
                idSecond = used.id,
                gem = gem,
                merge = "success",
                doNotShowScreen = true,
            });
        }
    }

    /// <summary>An answer that refuses changes nothing and is not sent on.</summary>
    private static void SendDone<T>(NetworkDataParam answer, Predicate<T> isDone, Action<T> apply) where T : class
    {
        var data = Read<T>(answer);
        if (!isDone(data)) return;
        apply(data);
        EventHolder<T>.Send(data);
    }

    /// <summary>Balances below 0 are not in the answer.</summary>
    private static void SetBalances(int coins, int ruby, int dust, string descr, string popup = "Jewelry")
    {
        if (dust >= 0) AppData.setDust(dust, popup, descr);
        if (coins >= 0) AppData.setCoins(coins, popup, descr);
        if (ruby >= 0) AppData.setRuby(ruby, popup, descr);
    }
}
