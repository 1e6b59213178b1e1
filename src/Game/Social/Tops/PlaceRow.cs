using Engine.Art;

namespace Game;

/// <summary>A row of a leaderboard: its place, with a frame for each of the best, and what the board is about.</summary>
public abstract class PlaceRow : Component
{
    public Label? placeText;

    /// <summary>What the list is about.</summary>
    public Image? topIcon;

    /// <summary>Each for one of the best, the first for the first.</summary>
    public Node[] colorFrames = [];

    /// <summary>Marks the player's own row.</summary>
    public Node? ownMark;

    /// <summary>A text in place of the number, for who isn't among those listed.</summary>
    public string place
    {
        set
        {
            placeText?.Text = value;
            _ = int.TryParse(value, out var number);
            for (var i = 0; i < colorFrames.Length; i++) colorFrames[i].Active = i == number - 1;
        }
    }

    /// <summary>A picture of the leaderboards.</summary>
    public string topIconName
    {
        set
        {
            var name = "sprites/Popups/TopDaily/ico_list/" + value;
            if (value.Length > 0 && Assets.Has(name)) topIcon?.Sprite = Assets.Sprite(name);
        }
    }
}
