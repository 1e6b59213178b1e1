namespace Client;

/// <summary>A service whose accounts players can link with their game.</summary>
public interface IAccountProvider
{
    /// <summary>Returns null if the player has cancelled.</summary>
    /// <param name="silently">Whether to use the last account without asking the player.</param>
    Task<Account?> SignIn(bool silently);

    /// <summary>Forgets the account and its link with the game.</summary>
    void SignOut();
}
