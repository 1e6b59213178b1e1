namespace Game.Core;

/// <summary>How the battles of a game type run: "normal" (by themselves) or "interactive".</summary>
public class SettingsBattleModes
{
    public string campaign = "normal";
    public string tournament = "normal";
    public string duel = "normal";
    public string boss_battle = "normal";
}
