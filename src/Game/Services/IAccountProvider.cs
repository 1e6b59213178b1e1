namespace Game;

/// <summary>The service whose accounts players can link their game to.</summary>
public interface IAccountProvider
{
    /// <summary>None if the player has cancelled.</summary>
    /// <param name="silently">With the account that was used before, without a question to the player.</param>
    Task<Account?> SignIn(bool silently);

    /// <summary>Forgets the account, and the link between it and the game.</summary>
    void SignOut();
}
