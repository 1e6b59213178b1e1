namespace Game.Server.Services;

/// <summary>Answer of "social/check_deeplink".</summary>
public class DynamicLinkCheckData
{
    /// <summary>The player now is a friend of whoever has invited him.</summary>
    public bool done;
}
