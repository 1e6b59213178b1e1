namespace Game;

/// <summary>Asks the player to confirm something.</summary>
public class ConfirmPopup : Popup
{
    private ConfimOpenData? openData;

    public Label titleText = null!;
    public Label descrText = null!;
    public Node buttonAllow = null!;
    public Node buttonPrice = null!;
    public PriceButton priceButton = null!;

    public override void OnShow()
    {
        openData = popupData?.Get<ConfimOpenData>();
        if (openData == null)
            return;
        titleText.Text = openData.title.Length > 0 ? openData.title : JsonLocalization.Localize("Popup.Confirm.Title");
        descrText.Text = openData.text;

        var (resource, price) = openData.priceCoins > 0 ? ("coins", openData.priceCoins) : ("ruby", openData.priceRuby);
        buttonAllow.Active = price <= 0;
        buttonPrice.Active = price > 0;
        priceButton.setPrice(resource, price);
    }

    public override void OnUpdateData() => OnShow();

    public void onAllowClick()
    {
        openData?.action();
        Close();
    }
}

/// <summary>A question, and what happens if the player agrees. If there is a price, the button that agrees shows it.</summary>
public class ConfimOpenData(string text, Action action, int priceCoins = 0, int priceRuby = 0, string title = "") : OpenDataPopup
{
    public string text = text;
    public Action action = action;
    public int priceCoins = priceCoins;
    public int priceRuby = priceRuby;
    public string title = title;
}
