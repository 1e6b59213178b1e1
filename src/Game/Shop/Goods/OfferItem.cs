namespace Game;

/// <summary>Shows the goods that are sold together, each with its amount. It takes any size.</summary>
public class OfferItem : Component
{
    /// <summary>Glows in the colour of what is in it.</summary>
    public Image background = null!;

    public Node goods = null!;
    public Template good = null!;

    /// <summary>How long boosts last.</summary>
    public Node textValuePad = null!;

    public Label textValue = null!;

    /// <param name="buffer">What the offer was made for.</param>
    public void UpdateDataTask(string[] items, string buffer)
    {
        var made = Json.Read<Offer2BufferData>(buffer) ?? new();
        var sold = OfferGood.ReadGroup(string.Join(',', items));
        goods.DestroyChildren();
        var rarity = "";
        for (var i = 0; i < sold.Count; i++)
        {
            var look = GoodLook.Of(sold[i], made, i);
            good.Create<OfferItemSlot>(goods)!.Show(look);
            if (Misc.getRarityIdx(look.Rarity) > Misc.getRarityIdx(rarity)) rarity = look.Rarity;
        }

        if (rarity != "") background.Tint = Layouts.Color(rarity).Top;
        var days = sold.Find(static boost => boost.Name is "attack" or "health")?[2] ?? "";
        textValuePad.Active = days != "";
        goods.Top = days != "" ? textValuePad.Height + 4 : 0;
        textValue.Text = JsonLocalization.Localize("Popup.Offer.Label_active_time", days);
    }
}
