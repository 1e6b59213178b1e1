using System.Security.Cryptography;

namespace Rules;

/// <summary>Result of an interactive fight, as the client reports it: JSON with the keys in this order, encrypted.</summary>
public class BattleFinalData
{
    public string battle_hash = "";

    /// <summary>"win" or "lose".</summary>
    public string battle_res = "";

    /// <summary>Health that the winner has left, player or opponent.</summary>
    public int winner_health;

    public string Seal(string key) => Misc.Aes128ECBEncode(Json.Write(this), key);

    /// <summary>Null if the text wasn't encrypted with this key.</summary>
    public static BattleFinalData? Open(string text, string key)
    {
        try
        {
            return Json.Read<BattleFinalData>(Misc.Aes128ECBDecode(text, key).TrimEnd('\0'));
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return null;
        }
    }
}

/// <summary>Answer to watching a video for extra coins after a fight.</summary>
public class BattleBonusData
{
    public bool done;

    /// <summary>Not in the answer: the client takes it from its request.</summary>
    public int coins_add;

    public int tokens_add;
}

/// <summary>Answer to buying a second life. Balances are -1 if unchanged.</summary>
public class ResurrectBuyData
{
    public int ruby = -1;
    public int coins = -1;
    public int tokens_add;
    public bool done;
}
