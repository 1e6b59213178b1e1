namespace Game;

/// <summary>One good in its cell: the picture, several of it where there are several, and below it how much it is.</summary>
public class OfferItemSlot : Component
{
    /// <summary>From the back to the front, which is there alone when there is only one piece.</summary>
    public Image[] pieces = [];

    public Node picture = null!;
    public Image? light;
    public Node valuePad = null!;
    public Label valueText = null!;

    public Node giftSign = null!;

    /// <summary>Tells that a tap explains the good.</summary>
    public Node buttonInfo = null!;

    /// <summary>Pieces lie close together, however wide the place is.</summary>
    protected override void OnStart() => picture.MaxWidth = picture.Height * 1.4f;

    /// <summary>One of many small ones.</summary>
    public void ShowPicture(GoodLook look)
    {
        Show(look with { Text = "" });
        buttonInfo.Active = false;
    }

    public void Show(GoodLook look)
    {
        for (var i = 0; i < pieces.Length; i++)
        {
            pieces[i].Sprite = look.Picture;
            pieces[i].Node.Active = i >= pieces.Length - look.Pieces;
        }
        if (look.Rarity != "") light?.Tint = Layouts.Color(look.Rarity).Top;
        valuePad.Active = look.Text != "";
        picture.Bottom = look.Text != "" ? valuePad.Height + 4 : 0;
        valueText.Text = look.Text;
        giftSign.Active = look.IsGift;
        buttonInfo.Active = look.Explain != null;
        var button = Node.Get<Button>()!;
        button.Enabled = look.Explain != null;
        if (look.Explain != null) button.Click.Set(look.Explain);
    }
}
