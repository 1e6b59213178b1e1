namespace Game;

/// <summary>Half as many coins again as the last fight has brought.</summary>
public class ShopAdsBattleBonusLi : ShopVideoLi
{
    public Label valueText = null!;

    public void showAds(Node sender) => AdsManager.ShowAds(static () => Ask("doubleReward", "battle/bonus_coins"), sender, "Double reward");

    public override void updateData() => valueText.Text = $"+{Misc.amountText(State.batt_bonus[0])}";

    protected override void OnCreate() =>
        this.ListenToAnswer("doubleReward", answer =>
        {
            if (answer.Read<BattleBonusData>() is not { done: true } bonus) return;
            // The fight's own result screen, if it still lies below, gives them itself.
            if (PopupManager.Instance.GetPopup<BattleFinalPopup>() == null)
                ItemScreen.Reveal(new ShopBuyData { coins_add = State.batt_bonus[0], tokens_add = bonus.tokens_add }, "Shop", "Ads bonus");
            State.batt_bonus[1]--;
            Shop.UpdateVideos();
        });
}
