namespace Game.Social;

public class ChatSendMessageData
{
    /// <summary>The id the message got; 0 when it was not sent.</summary>
    public int cms_id;
}
