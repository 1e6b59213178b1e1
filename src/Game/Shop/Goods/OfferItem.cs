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
        var bufferData = Json.Read<Offer2BufferData>(buffer) ?? new();
        var offerGoods = OfferGood.ParseGroup(string.Join(',', items));
        goods.DestroyChildren();
        var rarity = "";
        for (var i = 0; i < offerGoods.Count; i++)
        {
            var view = GoodView.Of(offerGoods[i], bufferData, i);
            good.Create<OfferItemSlot>(goods)!.Show(view);
            if (Misc.getRarityIdx(view.Rarity) > Misc.getRarityIdx(rarity))
                rarity = view.Rarity;
        }

        if (rarity != "")
            background.Tint = Layouts.Color(rarity).Top;

        var days = offerGoods.Find(static boost => boost.Name is "attack" or "health")?[2] ?? "";
        textValuePad.Active = days != "";
        goods.Top = days != "" ? textValuePad.Height + 4 : 0;
        textValue.Text = JsonLocalization.Localize("Popup.Offer.Label_active_time", days);
    }
}
