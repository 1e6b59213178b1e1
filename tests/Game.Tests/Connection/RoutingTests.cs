namespace Game.Tests;

/// <summary>The answers that are sent to the screens as records, and their changes to the player's data.</summary>
public class RoutingTests : IDisposable
{
    private const string OwnGems = """[{"id":7,"level":4,"rarity":"rare"},{"id":8,"level":2},{"id":9,"level":3,"rarity":"rare"}]""";

    private readonly GameFiles files = new();
    private readonly NetworkHandler handler;
    private string sent = "";

    public RoutingTests()
    {
        handler = new NetworkHandler();
        Answer("getJewelry", """{"scrolls":{"scrolls_rare":1},"gems":""" + OwnGems + "}");
        Answer("characterData", """{"items":[{"id":3,"gems":{"vars":[{"id":0},{"id":8}]}}],"gems":""" + OwnGems + "}");
        (AppData.coins, AppData.dust) = (1, 1);
    }

    private static string Gems
    {
        get
        {
            var gems = EventHolder<JewelryData>.GetLast()!.gemsData!.gems.OrderBy(static gem => gem.id);
            return string.Join(' ', gems.Select(static gem => $"{gem.id}:{gem.level}"));
        }
    }

    private static string Balances => $"{AppData.coins} {AppData.ruby} {AppData.dust}";

    [Theory]
    [InlineData("clearNewGem", """{"done":false}""", """{"id":"7"}""", "")]
    [InlineData("clearNewGem", """{"done":true}""", """{"id":"7"}""", "ClearNewGemData 7")]
    [InlineData("clearNewRune", """{"done":false}""", """{"key":"fire"}""", "ClearNewRuneData fire")]
    [InlineData("clearNewItem", "{}", """{"id":"5"}""", "ClearNewItemData 5")]
    [InlineData("clearNewItem", "{}", "{}", "")]
    [InlineData("wearCharacterItem", """{"prev_item":2}""", """{"id":"5"}""", "CharacterWearData 5")]
    [InlineData("wearSkin", "{}", """{"id":"5"}""", "SkinWearData 5")]
    [InlineData("takeoffSkin", "{}", """{"id":"5"}""", "SkinUnwearData 5")]
    [InlineData("wearRune", "{}", "{}", "RuneWearData False")]
    [InlineData("unwearRune", "{}", "{}", "RuneWearData True")]
    [InlineData("breakItemToParts", "{}", """{"id":"5","rarity":"epic"}""", "BreakToPartsData 5")]
    [InlineData("buyMineKey", """{"key_add":0,"ruby":3}""", """{"key":"gold"}""", "")]
    [InlineData("buyMineKey", """{"key_add":1,"ruby":3}""", """{"key":"gold"}""", "BuyKeyData gold", "1 3 1")]
    [InlineData("refreshTournamentData", """{"wins":4}""", "{}", "Tournament2Data True")]
    [InlineData("refreshTournamentData_main", """{"wins":4}""", "{}", "Tournament2Data False")]
    [InlineData("bindGem", """{"done":false,"ruby":3}""", """{"id":"7","item_id":"3","idx":"0"}""", "")]
    [InlineData("upgradeGem", """{"new_lvl":0,"dust":5}""", """{"id":"7"}""", "")]
    [InlineData("upgradeGem", """{"new_lvl":5,"dust":5}""", """{"id":"7"}""", "UpgradeGemData 7", "1 0 5", "7:5 8:2 9:3")]
    [InlineData("mergeGem", """{"merge":"none","dust":5}""", """{"id1":"7","id2":"9"}""", "")]
    [InlineData("mergeGem", """{"merge":"failed","sub_level":1,"dust":5}""", """{"id1":"7","id2":"9"}""",
        "MergeGemData failed", "1 0 5", "7:3 8:2 9:2")]
    [InlineData("mergeGem", """{"merge":"success","gem":{"id":9,"level":6},"coins":8}""", """{"id1":"7","id2":"9"}""",
        "MergeGemData success", "8 0 1", "8:2 9:6")]
    [InlineData("createGem", """{"state":"idle","dust":5}""", "{}", "")]
    [InlineData("createGem", """{"state":"inprogress","timeleft":60,"coins":4,"dust":5}""", "{}", "CreateGemData 60", "4 0 5")]
    [InlineData("speedupGem", """{"timeleft":0,"ruby":3}""", "{}", "")]
    [InlineData("speedupGem", """{"timeleft":1,"ruby":3}""", "{}", "SpeedupGemData 1", "1 3 1")]
    [InlineData("claimGem", """{"state":"inprogress","gem":{"id":5}}""", "{}", "")]
    [InlineData("claimGem", """{"state":"idle","gem":{"id":5,"level":1}}""", "{}", "ClaimGemData False", "1 0 1", "5:1 7:4 8:2 9:3")]
    [InlineData("DiffuseDustGem", """{"done":true,"dust_add":4}""", """{"id":"7"}""", "GemDiffuseData 7", "1 0 5", "8:2 9:3")]
    [InlineData("buyScroll", """{"scroll_add":0,"ruby":3}""", """{"scroll":"rare"}""", "")]
    [InlineData("buyScroll", """{"scroll_add":2,"ruby":3}""", """{"scroll":"rare"}""", "BuyScrollData rare", "1 3 1")]
    [InlineData("buyOfferData", """{"out_goods":[{"type":"coins"},{"type":"gem","data":"{\"id\":5,\"level\":1}"}]}""", "{}",
        "ClaimGemData True", "1 0 1", "5:1 7:4 8:2 9:3")]
    [InlineData("buyOfferData", """{"out_goods":[{"type":"gems_merge","data":"{\"id\":7,\"level\":6}"}]}""",
        """{"buffer":"{\"gems\":[{\"id\":7},{\"id\":9}]}"}""", "MergeGemData success", "1 0 1", "7:6 8:2")]
    [InlineData("buyOfferData", """{"out_goods":[{"type":"gems_merge","data":"{\"id\":7,\"level\":6}"}]}""",
        """{"buffer":"{\"gems\":[{\"id\":7}]}"}""", "")]
    public void An_answer_is_sent_on_if_the_server_has_agreed(string name, string text, string echo, string expected,
        string balances = "1 0 1", string gems = "7:4 8:2 9:3")
    {
        Listen<ClearNewGemData>(data => data.id);
        Listen<ClearNewRuneData>(data => data.key);
        Listen<ClearNewItemData>(data => data.id);
        Listen<CharacterWearData>(data => data.idWear);
        Listen<SkinWearData>(data => data.idWear);
        Listen<SkinUnwearData>(data => data.idUnwear);
        Listen<RuneWearData>(data => data.unwear);
        Listen<BreakToPartsData>(data => data.idBreak);
        Listen<BuyKeyData>(data => data.key);
        Listen<Tournament2Data>(data => data.isPopup);
        Listen<GemBindData>(data => data.gem_id);
        Listen<UpgradeGemData>(data => data.id);
        Listen<MergeGemData>(data => data.merge);
        Listen<CreateGemData>(data => data.timeleft);
        Listen<SpeedupGemData>(data => data.timeleft);
        Listen<ClaimGemData>(data => data.doNotShowScreen);
        Listen<GemDiffuseData>(data => data.id);
        Listen<BuyScrollData>(data => data.rarity);

        Answer(name, text, echo);
        Assert.Equal((expected, balances, gems), (sent, Balances, Gems));
    }

    [Fact]
    public void Another_player_s_hero_is_shown_but_sockets_change_on_the_own_one()
    {
        var own = EventHolder<CharacterData>.GetLast()!;
        Answer("characterEnemyData", """{"items":[{"id":3,"gems":{"vars":[{"id":1}]}}]}""");
        var other = EventHolder<CharacterData>.GetLast()!;
        Answer("bindGem", """{"done":true,"prev_gem_id":8,"coins":2}""", """{"id":"7","item_id":"3","idx":"1"}""");

        Assert.Equal((true, false, 1), (own.isMy, other.isMy, other.items![0].gems.vars[0].id));
        Assert.Equal([0, 7], own.items![0].gems.vars.Select(socket => socket.id));
        Assert.Equal((true, false), (own.gemsData!.GetById(7)!.is_binded, own.gemsData.GetById(8)!.is_binded));
        Answer("unbindGem", """{"done":true,"prev_gem_id":7}""", """{"item_id":"3","idx":"1"}""");
        Assert.Equal([0, 0], own.items[0].gems.vars.Select(socket => socket.id));
        Assert.Equal("2 0 1", Balances);
    }

    [Fact]
    public void Offers_may_come_with_any_answer_but_the_profile_brings_its_own()
    {
        var replaced = 0;
        EventManager.StartListening("offerStateChanged", _ => replaced++);
        Answer("profileData", """{"offers2":[{}]}""");
        Answer("questsData", """{"offers2":[]}""");
        Answer("null", "");
        Assert.Equal(0, replaced);
        Answer("questsData", """{"offers2":[{},{}]}""");
        Assert.Equal(1, replaced);
    }

    public void Dispose()
    {
        handler.DeInit();
        files.Dispose();
    }

    private static void Answer(string name, string text, string echo = "{}") => EventManager.TriggerEvent("onDataReceived",
        new NetworkDataParam { name = name, dataBuffer = text, sendData = Json.Read<Dictionary<string, string>>(echo) });

    private void Listen<T>(Func<T, object> content) where T : class
    {
        EventHolder<T>.Add(data => sent += $"{typeof(T).Name} {content(data)}");
    }
}
