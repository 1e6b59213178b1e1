using System.Globalization;

namespace Game;

/// <summary>What can be had before the fight: a weaker opponent, or another attempt at a boss.</summary>
public partial class DuelPopupController
{
    public BuyButton opponentWeakingButton = null!;
    public ResourcesPanel resourcesPanel = null!;

    /// <summary>In place of Play when there is no attempt left.</summary>
    public Node buttonAds = null!;

    public void buyOpponentWeaking(Node sender)
    {
        if (arenaDuelData.batt_wopp_base != 0 || AppSettings.global.batt_weaking_opp_base_price is not [var kind, var price, ..]) return;
        if (kind == "ads") AdsManager.ShowAds(() => Weaken(0), sender, "Opponent weaking");
        else if (kind == "coins") Weaken(int.Parse(price, CultureInfo.InvariantCulture));

        static void Weaken(int coins) =>
            networkController?.doRequest("buyOpponentWeaking", "main/buy_wopp_base", spendResources: new BuyResourcesData { coins = coins });
    }

    public void showAds(Node sender) =>
        AdsManager.ShowAds(() => networkController?.doRequest("adsAttemptData", "boss_battle/ads_attempt"), sender, "Boss battle attempt");

    private void updateOpponentWeakingButton()
    {
        var state = arenaDuelData.batt_wopp_base;
        opponentWeakingButton.active = state >= 0;
        resourcesPanel.showCoins(state >= 0);
        if (state >= 0 && AppSettings.global.batt_weaking_opp_base_price is [var kind, var price, ..]) opponentWeakingButton.setPrice(kind, price);
        opponentWeakingButton.done = state > 0;
        opponentWeakingButton.setDescriptionValue(AppSettings.global.batt_weaking_opp_base_prcnt.ToString(CultureInfo.InvariantCulture));
    }

    private void OnWeakened(WeakingBuyData answer)
    {
        if (!answer.done) return;
        arenaDuelData.batt_wopp_base = 1;
        updateOpponentWeakingButton();
        opponentFigures.Show(Opponent, Opponent.amp_data, Weakness);
        ItemScreen.Reveal(answer, "Opponent weaking", "Award", statSpendDescr: "Spent");
    }

    /// <summary>The fight begins when the player has seen what came with the attempt.</summary>
    private void OnAttempt(AdsAttemptData answer)
    {
        if (answer.done && !ItemScreen.Reveal(answer, "Boss battle ads attempt", "Award", onDuelPlayClick)) onDuelPlayClick();
    }
}
