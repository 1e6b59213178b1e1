namespace Game.Server;

/// <summary>Answer of a login.</summary>
public class AuthData
{
    public string sid = "";
    public string lang = "";
    public int prf_id;
    public string ab_var = "";
}
