namespace Game;

/// <summary>What the player has bought in the shop. It is his, whatever has become of the screen where he tapped.</summary>
internal static class ShopAnswers
{
    /// <summary>Each pack is asked for under a name of its own, which ends with its number.</summary>
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["buyCoinsData"] = Take,
        ["buyCrystalsData"] = Take,
        ["buyGorviniumData"] = Take,
        ["buyDustData"] = Take,
        ["buyTokensData"] = Take,
        ["buyRubyData"] = static answer =>
        {
            FreeRuby.Update(answer.Read<ShopBuyData>().ruby_exp);
            // He may have needed them for something else, which then goes on.
            if (PopupManager.Instance.GetPopup<BuyRubyPopup>() is { } topUp) topUp.Finish(answer.Read<ShopBuyData>());
            else Take(answer);
        },
        ["buyNeededResourcesData"] = static answer => ItemScreen.CollectAllAwards(answer.Read<CollectedResourcesData>(), "Buy resources", "", showScreens: false),
        // Videos have something in it for events, too, wherever they were watched.
        ["getFreeReroll"] = static answer => ItemScreen.Reveal(answer.Read<RerollAdsData>(), "Workshop get free reroll", "Award"),
        ["shopData"] = static answer => AppData.setPremium(answer.Read<Shop2Data>().premium_exp),
        ["buyPremium"] = static answer => TakePremium(answer.Read<ShopBuyData>()),
    };

    private static void Take(NetworkDataParam answer) => ItemScreen.Reveal(answer.Read<ShopBuyData>(), "Shop", "Buy resource");

    private static void TakePremium(ShopBuyData bought)
    {
        // A fight shows it when it is over, but is faster at once.
        if (Scenes.Find<BattleInteractive>() == null) ItemScreen.Reveal(bought, "Shop", "Premium");
        else if (ItemScreen.CollectAllAwards(bought, "Shop", "Premium", addValues: false) is { } awards) ItemScreen.UpdateDotsAndPremium(awards.awards);
        PopupManager.Instance.ClosePopup(PopupType.PREMIUM_INFO);
        PopupManager.Instance.ClosePopup(PopupType.PREMIUM_INFO_NO_BUTTONS);
        // Its limit has changed.
        Scenes.Find<MainController>()?.updateMyEnergy();
    }
}
