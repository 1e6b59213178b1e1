namespace Game.Ui;

/// <summary>A question, and what is done if the player agrees. With a price, the button that agrees shows it.</summary>
public class ConfimOpenData(string text, Action action, int priceCoins = 0, int priceRuby = 0, string title = "") : OpenDataPopup
{
    public string text = text;
    public Action action = action;
    public int priceCoins = priceCoins;
    public int priceRuby = priceRuby;
    public string title = title;
}
