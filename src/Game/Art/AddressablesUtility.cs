using Engine.Animation;
using Engine.Art;

namespace Game;

/// <summary>
/// Art by its bare name, wherever it lies: what heroes wear, pets, runes, backgrounds. It has come with the game or its
/// bundles, so whatever is asked for here is there when the call returns.
/// </summary>
public static class AddressablesUtility
{
    private static readonly string[] pictures = ["sprites/items/", "sprites/icons/Awards/", "sprites/Popups/Offers/Items/", "backgrounds/"];
    private static readonly string[] models = ["models/items/", "models/pets/", "models/effects/", "backgrounds/"];

    /// <summary>Shows the picture, in place of the panel that stands for it until then. Without a picture nothing changes.</summary>
    public static Sprite? InstantiateSpriteAsync(Image? image, string key, Node? loadingPanel = null)
    {
        if (Find(pictures, key) is not { } path || Assets.Sprite(path) is not { } sprite) return null;
        image?.Sprite = sprite;
        image?.Node.Active = true;
        loadingPanel?.Active = false;
        return sprite;
    }

    /// <summary>Hangs the model on its parent. Null if none is drawn.</summary>
    public static Node? InstantiateGameObjetAsync(Node parent, string key)
    {
        if (Find(models, key) is not { } path) return null;
        var copy = new Node(key, parent);
        copy.Add(new Model { Drawing = path });
        return copy;
    }

    private static string? Find(string[] folders, string key) =>
        Array.Find(folders, folder => Assets.Has(folder + key)) is { } folder ? folder + key : null;
}
