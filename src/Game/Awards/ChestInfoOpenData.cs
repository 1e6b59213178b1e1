namespace Game;

public class ChestInfoOpenData : OpenDataPopup
{
    public string chestType = "";

    /// <summary>
    /// True for a chest to be won in a fight, in which late heroes find other things: see <see cref="FightChests"/>.
    /// </summary>
    public bool isFromFight;

    /// <summary>See <see cref="FightChests.GetPrizeFinds"/>.</summary>
    public string paidWith = "";
}
