using System.Security.Cryptography;

namespace Rules;

/// <summary>How an interactive fight has ended: what the client reports under a seal, the keys in this order.</summary>
public class BattleFinalData
{
    public string battle_hash = "";

    /// <summary>"win" or "lose".</summary>
    public string battle_res = "";

    /// <summary>What the winner has left, whoever it is.</summary>
    public int winner_health;

    public string Seal(string key) => Misc.Aes128ECBEncode(Json.Write(this), key);

    /// <summary>Null when the text wasn't sealed with this key.</summary>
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

/// <summary>Answer of taking a fight's extra coins for a video.</summary>
public class BattleBonusData
{
    public bool done;

    /// <summary>The answer doesn't name them: who asks knows how many there are.</summary>
    public int coins_add;

    public int tokens_add;
}

/// <summary>Answer of buying a second life; a balance of -1 hasn't changed.</summary>
public class ResurrectBuyData
{
    public int ruby = -1;
    public int coins = -1;
    public int tokens_add;
    public bool done;
}
