namespace Client;

/// <summary>
/// Signs the player in to an account with which he can play on other devices, too. The server links it to the player; the game
/// only sends the account's id and token with each login.
/// </summary>
public partial class FireBase
{
    private Action? onSignInAction;
    private bool doActionOnFail;

    /// <summary>If null, each sign-in ends as if the player had cancelled it.</summary>
    public static IAccountProvider? Accounts { get; set; }

    /// <summary>The player has signed in before, and can be signed in again without being asked.</summary>
    public bool allowSilentSignIn { get; private set; }

    public string signIn_UserId { get; private set; } = "";

    public string signIn_IdToken { get; private set; } = "";

    public void checkSilentAwailable() => allowSilentSignIn = LocalStorageController.settings.GetInt("GoogleSignedIn") == 1;

    /// <param name="action">Runs once the player is signed in.</param>
    /// <param name="onFail">Whether it also runs if the sign-in fails or is cancelled.</param>
    public void SignInWithGoogle(bool silently, Action action, bool onFail)
    {
        onSignInAction = action;
        doActionOnFail = onFail;
        Run(steps => SignIn(steps, silently));
    }

    public void SignOutFromGoogle()
    {
        Accounts?.SignOut();
        signIn_UserId = signIn_IdToken = "";
        allowSilentSignIn = false;
        saveGoogleSignInData();
    }

    public void saveGoogleSignInData() =>
        LocalStorageController.settings.Set("GoogleSignedIn", allowSilentSignIn ? 1 : 0);

    private async Task SignIn(Steps steps, bool silently)
    {
        Account? account = null;
        try
        {
            if (Accounts != null)
                account = await steps.WaitFor(Accounts.SignIn(silently));
        }
        catch (OperationCanceledException) when (!steps.IsStopped)
        {
            // Cancelled by the player.
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"The sign-in failed: {error.Message}");
        }
        Log.Info(account != null ? "Signed in" : "Canceled");
        allowSilentSignIn = account != null;
        if (account != null)
        {
            signIn_UserId = account.UserId;
            signIn_IdToken = account.IdToken;
        }

        if (account == null && !doActionOnFail)
            return;
        var action = onSignInAction;
        onSignInAction = null;
        action?.Invoke();
    }
}
