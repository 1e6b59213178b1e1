using Engine.Art;

namespace Game;

/// <summary>Base of a row in a leaderboard: the rank, with a coloured frame for the best.</summary>
public abstract class RankRow : Component
{
    public Label? placeText;

    /// <summary>Icon of what the leaderboard counts.</summary>
    public Image? topIcon;

    /// <summary>Frames of the best ranks: the first node for rank 1, and so on.</summary>
    public Node[] colorFrames = [];

    /// <summary>Shown in the player's own row.</summary>
    public Node? ownMark;

    /// <summary>The rank, or a text such as "100+" for a player below the list.</summary>
    public string place
    {
        set
        {
            placeText?.Text = value;
            _ = int.TryParse(value, out var number);
            for (var i = 0; i < colorFrames.Length; i++)
                colorFrames[i].Active = i == number - 1;
        }
    }

    /// <summary>Name of a picture in "TopDaily/ico_list". An unknown one leaves the icon as it is.</summary>
    public string topIconName
    {
        set
        {
            var name = "sprites/Popups/TopDaily/ico_list/" + value;
            if (value.Length > 0 && Assets.Has(name))
                topIcon?.Sprite = Assets.Sprite(name);
        }
    }
}
