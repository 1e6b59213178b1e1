namespace Game.Core;

/// <summary>How the battles of a game type run: "normal" (by themselves) or "interactive".</summary>
public class SettingsBattleModes
{
    public string campaign = "normal";
    public string tournament = "normal";
    public string duel = "normal";
    public string boss_battle = "normal";

    public string getMode(string gameType) =>
        this.GetValue<string>(gameType) ?? throw new ArgumentException($"No battle mode belongs to \"{gameType}\".");
}
