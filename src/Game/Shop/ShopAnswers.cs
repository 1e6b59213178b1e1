namespace Game;

/// <summary>
/// Answers to purchases in the shop. They are handled here and not by the shop's screen, which may be closed by then.
/// </summary>
internal static class ShopAnswers
{
    /// <summary>
    /// The requests for packs end in the pack's number, such as "buyCoinsData2"; it is cut off before the answer is looked up
    /// here.
    /// </summary>
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["buyCoinsData"] = OnPackBought,
        ["buyCrystalsData"] = OnPackBought,
        ["buyGorviniumData"] = OnPackBought,
        ["buyDustData"] = OnPackBought,
        ["buyTokensData"] = OnPackBought,
        ["buyRubyData"] = OnRubyBought,
        ["buyNeededResourcesData"] = static answer =>
            ItemScreen.CollectAllAwards(answer.Read<CollectedResourcesData>(), "Buy resources", "", showScreens: false),
        // A video may also bring event tokens, wherever it was watched.
        ["getFreeReroll"] = static answer =>
            ItemScreen.Reveal(answer.Read<RerollAdsData>(), "Workshop get free reroll", "Award"),
        ["shopData"] = static answer =>
        {
            AppData.SetPremium(answer.Read<Shop2Data>().premium_exp);
            RubyCooldowns.SetCooldowns(answer.Read<Shop2Data>().ruby_exp);
        },
        ["buyPremium"] = static answer => OnPremiumBought(answer.Read<ShopBuyData>()),
    };

    private static void OnPackBought(NetworkDataParam answer) =>
        ItemScreen.Reveal(answer.Read<ShopBuyData>(), "Shop", "Buy resource");

    private static void OnRubyBought(NetworkDataParam answer)
    {
        RubyCooldowns.SetCooldowns(answer.Read<ShopBuyData>().ruby_exp);
        // The screen that sells missing ruby closes before the ruby is shown.
        if (PopupManager.Instance.GetPopup<BuyRubyPopup>() is { } topUp)
            topUp.OnBought(answer.Read<ShopBuyData>());
        else
            OnPackBought(answer);
    }

    private static void OnPremiumBought(ShopBuyData bought)
    {
        // A fight isn't covered by the reveal, but premium starts at once: it makes fast fights possible.
        if (Scenes.Find<BattleInteractive>() == null)
            ItemScreen.Reveal(bought, "Shop", "Premium");
        else if (ItemScreen.CollectAllAwards(bought, "Shop", "Premium", addValues: false) is { } awards)
            ItemScreen.UpdateDotsAndPremium(awards.awards);

        PopupManager.Instance.ClosePopup(PopupType.PREMIUM_INFO);
        PopupManager.Instance.ClosePopup(PopupType.PREMIUM_INFO_NO_BUTTONS);
        // Premium changes the limit of energy.
        Scenes.Find<MainController>()?.updateMyEnergy();
    }
}
