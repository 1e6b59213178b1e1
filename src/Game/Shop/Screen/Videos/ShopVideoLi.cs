namespace Game;

/// <summary>A card of the page where things are had for watching a video.</summary>
public abstract class ShopVideoLi : Component
{
    /// <summary>Shows how things stand. The shop calls it whenever that has changed.</summary>
    public abstract void updateData();

    protected ShopPopup Shop => Node.Above<ShopPopup>()!;

    protected Shop2Data State => Shop.shopData;

    protected static void Ask(string name, string path, Dictionary<string, string>? form = null, Dictionary<string, string>? echo = null) =>
        NetworkController.Instance?.doRequest(name, path, form, sendData: echo);
}
