namespace Game.Social;

public class ClanMessagesList
{
    /// <summary>Newest first.</summary>
    public List<ClanMessageData>? messages;
}
