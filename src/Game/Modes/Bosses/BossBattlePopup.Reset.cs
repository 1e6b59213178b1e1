using System.Globalization;

namespace Game;

/// <summary>Restarts the ladder from the first boss.</summary>
public partial class BossBattlePopup
{
    private bool IsResetFree => (BossBattleData.rst_premium_cnt < AppSettings.global.bossbat_premium_reset_limit && Misc.isPremiumActive())
        || Misc.getStoreData("bossbat_reset", "") is { var: > 0 };

    /// <summary>Asks for confirmation. The button that confirms shows the price.</summary>
    public void showResetConfirmPopup(bool free)
    {
        var (kind, price) = ("", 0);
        if (!free)
        {
            if (AppSettings.global.bossbat_reset_price_v203 is not [("coins" or "ruby") and var resource, var amount])
                return;
            (kind, price) = (resource, int.Parse(amount, CultureInfo.InvariantCulture));
        }
        var cost = new BuyResourcesData { coins = kind == "coins" ? price : 0, ruby = kind == "ruby" ? price : 0 };
        Open(PopupType.CONFIRM, new ConfimOpenData(JsonLocalization.Localize("Popup.BossBattle.Confirm_reset"),
            () => networkController?.doRequest("bossBattleResetData", "boss_battle/reset_battle", spendResources: cost), cost.coins, cost.ruby));
    }

    /// <summary>Offers the restart from the second boss on; when all bosses are beaten, on the larger panel.</summary>
    private void UpdateResetButtons()
    {
        var (left, allBeaten) = (AppSettings.bossBattle.reset_limit - BossBattleData.reset_cnt, BossBattleData.id > Levels.Count);
        resetPanel.Show(BossBattleData.id > 1 && !allBeaten ? left : 0, IsResetFree);
        againPanel.Show(allBeaten ? left : 0, IsResetFree);
    }
}
