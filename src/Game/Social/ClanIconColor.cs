namespace Game.Social;

/// <summary>One entry of the palette of clan icons: the colour of the background and the tint of the pattern.</summary>
public class ClanIconColor(string background = "#FFFFFF", string pattern = "#000000")
{
    public string[] colors = [background, pattern];
}
