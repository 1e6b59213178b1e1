using Game.Core;

namespace Game.Modes;

/// <summary>What a key adds to the awards of a mine battle: "word:amount" joined by ",".</summary>
public class MineKeysRewards
{
    public string silver = "";
    public string gold = "";
    public string diamond = "";
    public string onix = "";
    public string fire = "";

    public string[] GetRewards(string kind) => (this.GetValue<string>(kind) ?? "").Split(',');
}
