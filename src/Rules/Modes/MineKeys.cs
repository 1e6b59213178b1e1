namespace Rules;

/// <summary>Number of keys that the player has. The fields are named as in the wallet.</summary>
public class MineKeysData
{
    public int keys_silver;
    public int keys_gold;
    public int keys_diamond;
    public int keys_onix;
    public int keys_fire;

    public int GetCount(string kind) => this.GetValue<int>("keys_" + kind);
}

/// <summary>Price of a key in ruby; 0 for keys that aren't sold.</summary>
public class MineKeysPrice
{
    public int silver;
    public int gold;
    public int diamond;
    public int onix;
    public int fire;

    public int GetPrice(string kind) => this.GetValue<int>(kind);
}

/// <summary>Additional rewards of a mine battle for each kind of key: "reward:amount" joined by ",".</summary>
public class MineKeysRewards
{
    public string silver = "";
    public string gold = "";
    public string diamond = "";
    public string onix = "";
    public string fire = "";

    public string[] GetRewards(string kind) => (this.GetValue<string>(kind) ?? "").Split(',');
}

public class BuyKeyData
{
    public int ruby = -1;
    public int key_add;
    public string key = "";
}
