namespace Game;

/// <summary>Asks the player to confirm something.</summary>
public class ConfirmPopup : Popup
{
    private ConfimOpenData? openData;

    public Label? titleText;
    public Label? descrText;
    public Node? buttonAllow;
    public Node? buttonPrice;
    public PriceButton? priceButton;

    public override void OnShow()
    {
        openData = popupData?.Get<ConfimOpenData>();
        if (openData == null)
            return;
        titleText?.Text = openData.title.Length > 0 ? openData.title : JsonLocalization.Localize("Popup.Confirm.Title");
        descrText?.Text = openData.text;

        var coins = openData.priceCoins;
        var ruby = openData.priceRuby;
        buttonAllow?.Active = coins <= 0 && ruby <= 0;
        buttonPrice?.Active = coins > 0 || ruby > 0;
        if (coins > 0)
            priceButton?.setPrice("coins", coins);
        else if (ruby > 0)
            priceButton?.setPrice("ruby", ruby);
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
