using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>What comes back, and what becomes of a request whose answer doesn't come or is none.</summary>
public partial class NetworkController
{
    private const string Profile = "main";

    /// <summary>
    /// The last request whose answer was lost, as long as nothing else was answered: then the player has seen how things stand.
    /// </summary>
    private RequestData? lost;

    /// <summary>Something may have changed that the player has not been told of. The next profile tells.</summary>
    private bool isBehind;

    /// <summary>The content of the last request that made no sense to the server.</summary>
    private string? senseless;

    /// <summary>How many answers the player waits for.</summary>
    private int awaited;

    /// <summary>The name of the request whose answer is being dealt with.</summary>
    internal static string? AnswerInHand { get; private set; }

    /// <summary>
    /// Loads the profile if an answer was lost and the player has not asked for it again. Where he comes through is the
    /// place for it: elsewhere he is in the middle of something.
    /// </summary>
    public void CatchUp()
    {
        if (isBehind) Announce("reloadMain", "");
    }

    private async Task Send(Steps steps, RequestData request)
    {
        if (await Ask(steps, request, () => Do(request)) is not { } text) return;
        AnswerInHand = request.rqName;
        Receive(request, text);
        AnswerInHand = null;
    }

    private void Receive(RequestData request, string text)
    {
        var error = Json.Read<ErrorData>(text);
        // After a login the same request goes out again, and its screen still waits for it.
        if (error is not { error: SessionEnded }) request.Screen?.LoadStart = Time.Real;
        if (error is { error: not 0 })
        {
            parseNetworkError(error, () => Do(request), request.InBackground);
            TellTrouble(request, error.error);
            if (error.error != SessionEnded) Fail(request, error.error);
        }
        else if (error == null || (request.rqUrl == Profile && !HasHero(text)))
        {
            if (text is "" or "[]") Announce("null", "");
            else Log.Exception(new FormatException($"the answer to {request.rqName} is not what it should be"));
            TellLost(request);
            Fail(request);
        }
        else
        {
            if (request.rqUrl == Profile) IsStuck = false;
            Announce(request.rqName, text, request.sendData);
        }
    }

    private void Fail(RequestData request, int error = 0)
    {
        request.Screen?.FailLoad();
        TellRefused(request, error);
        // Without the profile there is no game: it is asked for until it comes. During maintenance its screen does that.
        if (request.rqUrl != Profile || PopupManager.Instance?.GetDataPopup(PopupType.MAINTENANCE) != null) return;
        IsStuck = true;
        Run(async steps =>
        {
            await steps.RealSeconds(Const.NETWORK_CHECK_INTERVAL);
            Do(request);
        });
    }

    /// <summary>
    /// The server's answer; none if the request has to be sent again, which then happens as soon as it can.
    /// </summary>
    private async Task<string?> Ask(Steps steps, RequestData request, Action repeat)
    {
        // Without a session its place stays empty, and the server asks for a login.
        var session = LocalStorageController.getSessionId();
        if (!request.InBackground) ScreenLock.Set(++awaited > 0);
        // The player tries again what the server may have done already.
        if (lost?.Content == request.Content) request.Word = lost.Word;
        var text = await steps.WaitFor(Http.Ask($"{Const.SERVER_URL}/{session}/{request.rqUrl}", request.postData, request.Word));
        if (!request.InBackground) ScreenLock.Set(--awaited > 0 || (isLoginAwaited && IsLoggingIn));
        if (text == null)
        {
            WaitDisconnect(repeat, request.Key);
            return null;
        }
        if (!request.InBackground)
        {
            // What a screen loads changes nothing.
            if (text == "") isBehind |= request.Screen == null;
            else isBehind &= request.rqUrl != Profile && request.Word != lost?.Word;
            lost = text == "" ? request : null;
        }
        // Another request may have led to a new session meanwhile.
        if (LocalStorageController.getSessionId() is { Length: > 0 } current && current != session
            && Json.Read<ErrorData>(text) is { error: SessionEnded })
        {
            repeat();
            return null;
        }
        Log.Info($"Received: {request.rqName}, {text.Length} characters");
        return text;
    }

    private static void TellRefused(RequestData request, int error = 0) =>
        EventManager.TriggerEvent("onRequestRefused", new RequestRefusedEventParam { name = request.rqName, error = error });

    /// <summary>Who waits for an answer hears that there is none. The profile is asked for until it comes.</summary>
    private static void TellLost(RequestData request)
    {
        if (!request.InBackground && request.rqUrl != Profile) HintsController.Instance?.show(JsonLocalization.Localize("Err.No_answer"));
    }

    /// <summary>An answer without it is no profile: it would make a new player of everybody.</summary>
    private static bool HasHero(string text) => Json.ReadTree(text)?["profile"] is JsonObject profile && profile["skin"]?.GetValueKind() == JsonValueKind.String;

    private static void Announce(string name, string text, Dictionary<string, string>? sendData = null) =>
        EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = name, dataBuffer = text, sendData = sendData });
}
