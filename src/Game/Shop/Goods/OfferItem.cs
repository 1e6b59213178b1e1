namespace Game;

/// <summary>Shows goods that are sold together side by side, each with its amount or name. Works in any size.</summary>
public class OfferItem : Component
{
    /// <summary>A light in the colour of the rarest good.</summary>
    public Image background = null!;

    public Node goods = null!;
    public Template good = null!;

    /// <summary>Shows for how many days boosts last.</summary>
    public Node textValuePad = null!;

    public Label textValue = null!;

    /// <param name="buffer">JSON of an <see cref="Offer2BufferData"/>: what the offer was made for; "" for nothing.</param>
    public void UpdateDataTask(string[] items, string buffer)
    {
        var made = Json.Read<Offer2BufferData>(buffer) ?? new();
        var sold = OfferGood.ParseGroup(string.Join(',', items));
        goods.DestroyChildren();
        var rarity = "";
        for (var i = 0; i < sold.Count; i++)
        {
            var look = GoodView.Of(sold[i], made, i);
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
