namespace Game;

/// <summary>Which fight the player wants.</summary>
public class DuelOpenData : OpenDataPopup
{
    /// <summary>The opponent, if it is a player.</summary>
    public int idPlayer;

    public TypeDuel typeDuel;

    /// <summary>The level of a fight in the campaign.</summary>
    public string levelName = "";

    public enum TypeDuel { arena = 1, duel = 2, boss_battle = 3, tournament = 4, campaign = 5, tournament2 = 6 }
}
