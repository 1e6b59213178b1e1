namespace Game;

/// <summary>The fight that the duel screen prepares.</summary>
public class DuelOpenData : OpenDataPopup
{
    /// <summary>Id of the opponent, if it is a player.</summary>
    public int idPlayer;

    public TypeDuel typeDuel;

    /// <summary>A level of the campaign, such as "C7".</summary>
    public string levelName = "";

    public enum TypeDuel { arena = 1, duel = 2, boss_battle = 3, tournament = 4, campaign = 5, tournament2 = 6 }
}
