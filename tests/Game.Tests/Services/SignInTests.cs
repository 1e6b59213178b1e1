using Engine;

namespace Game.Tests;

public sealed class SignInTests : EngineTest, IAccountProvider
{
    private readonly GameFiles files = new();
    private readonly FireBase services;
    private TaskCompletionSource<Account?> asked = new();
    private int signedOut;

    public SignInTests() => services = new Node("MainCamera", Root).Add<FireBase>();

    private (string, string) Known => (services.signIn_UserId, services.signIn_IdToken);

    Task<Account?> IAccountProvider.SignIn(bool silently) => (asked = new()).Task;

    void IAccountProvider.SignOut() => signedOut++;

    public override void Dispose()
    {
        FireBase.Accounts = null;
        files.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Without_a_provider_a_sign_in_is_cancelled()
    {
        var ran = "";
        services.SignInWithGoogle(silently: false, () => ran += "link", onFail: false);
        services.SignInWithGoogle(silently: true, () => ran += "login", onFail: true);
        Frames(2);
        Assert.Equal("login", ran);
        Assert.False(services.allowSilentSignIn);
    }

    [Fact]
    public void A_login_continues_after_a_cancelled_or_failed_sign_in()
    {
        FireBase.Accounts = this;
        var logins = 0;
        Action[] ends =
            [() => asked.SetResult(null), () => asked.SetCanceled(), () => asked.SetException(new IOException("offline"))];
        foreach (var end in ends)
        {
            services.SignInWithGoogle(silently: true, () => logins++, onFail: true);
            end();
            Frames(2);
        }
        Assert.Equal(3, logins);
    }

    [Fact]
    public void Signing_out_forgets_the_account_now_and_at_the_next_start()
    {
        FireBase.Accounts = this;
        services.SignInWithGoogle(silently: false, services.saveGoogleSignInData, onFail: false);
        asked.SetResult(new Account("me", "secret"));
        Frames(2);
        services.checkSilentAwailable();
        Assert.Equal((("me", "secret"), true), (Known, services.allowSilentSignIn));

        services.SignOutFromGoogle();
        services.checkSilentAwailable();
        Assert.Equal((("", ""), false, 1), (Known, services.allowSilentSignIn, signedOut));
    }
}
