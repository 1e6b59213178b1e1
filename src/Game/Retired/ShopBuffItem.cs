namespace Game;

/// <summary>A boost in the first version of the shop, and how long it still works.</summary>
public class ShopBuffItem : Component
{
    public Image image = null!;
    public Label titleText = null!;
    public TimerItem buffActive = null!;

    /// <param name="title">"chest", "attack" or "health".</param>
    public void updateItem(int exp_time, string title)
    {
        AddressablesUtility.InstantiateSpriteAsync(image, title);
        if (title.Length > 0)
            titleText.Text = JsonLocalization.Localize("Popup.Shop.Label_buff_" + title);
        Count(buffActive, exp_time);
    }

    /// <summary>Starts a countdown, which is hidden at its end.</summary>
    internal static void Count(TimerItem timer, int seconds)
    {
        timer.Node.Active = seconds > 0;
        timer.updateTime(seconds, () => timer.Node.Active = false);
    }
}
