namespace Game.Core;

/// <summary>"app_state.json": the oldest version each platform may run, and the content server.</summary>
public class SettingsAppState
{
    public string cdn_url = "";
    public string asset_ext = "";
    public float ios;
    public float android;
    public float windows;
}
