namespace Rules;

/// <summary>The error part that any answer may carry; 0 is none.</summary>
public class ErrorData
{
    public int error;
    public string? type;
    public string? method;
    public string? value;
}

/// <summary>Answer of a login.</summary>
public class AuthData
{
    public string sid = "";
    public string lang = "";
    public int prf_id;
    public string ab_var = "";
}

/// <summary>Answer of "main/set_game_center_id".</summary>
public class GameCenterSetData
{
    /// <summary>The account is linked to the game now.</summary>
    public bool done;
}

/// <summary>Answer of "social/check_deeplink".</summary>
public class DynamicLinkCheckData
{
    /// <summary>The player now is a friend of whoever has invited him.</summary>
    public bool done;
}

/// <summary>Answer of "social/invite_friend".</summary>
public class InviteFriendData
{
    /// <summary>Which text goes with the link.</summary>
    public string key = "";

    /// <summary>The player's referral id.</summary>
    public string uuid = "";
}
