namespace Game;

/// <summary>
/// The only road to the game server. A request goes out under a name, and its answer comes back later as
/// "onDataReceived" under the same name; what the server refuses never gets there (see <see cref="parseNetworkError"/>).
/// </summary>
public partial class NetworkController : Component
{
    private readonly Stack<RequestData> requests = [];
    private NetworkHandler? networkHandler;

    /// <summary>The controller of the scene.</summary>
    public static NetworkController? Instance { get; private set; }

    /// <summary>The name of the request whose answer is being dealt with.</summary>
    internal static string? AnswerInHand { get; private set; }

    /// <summary>Sends a form, or without one just asks.</summary>
    /// <param name="rqName">The name under which the answer is announced; the server never sees it.</param>
    /// <param name="rqUrl">A group and an action, "hero/wear_item", or a group alone.</param>
    /// <param name="solidLoader">Kept with the request; it changes nothing.</param>
    /// <param name="sendData">Comes back with the answer as it is.</param>
    /// <param name="spendResources">What the request costs. If the player can't pay, a shop opens instead.</param>
    public void doRequest(string rqName, string rqUrl, Dictionary<string, string>? postData = null, bool solidLoader = false,
        Dictionary<string, string>? sendData = null, BuyResourcesData? spendResources = null) =>
        Do(new RequestData(rqName, rqUrl, postData, solidLoader, sendData, spendResources), PopupManager.Instance?.GetLoadingPopup());

    /// <summary>Keeps a request until the player can pay for it.</summary>
    public void saveLastRequest(string rqName, string rqUrl, Dictionary<string, string>? postData, bool solidLoader,
        Dictionary<string, string>? sendData, BuyResourcesData? spendResources) =>
        Save(new RequestData(rqName, rqUrl, postData, solidLoader, sendData, spendResources));

    /// <summary>Sends the request that was kept last.</summary>
    public void doLastRequest()
    {
        if (!requests.TryPop(out var request)) return;
        Log.Info($"Do: {request.rqName}: {request.rqUrl}");
        Do(request, PopupManager.Instance?.GetLoadingPopup());
    }

    /// <summary>Forgets the request that was kept last.</summary>
    public void clearRequest() => requests.TryPop(out _);

    protected override void OnCreate()
    {
        Instance = this;
        networkHandler = new NetworkHandler();
    }

    protected override void OnDestroy()
    {
        downloads.Cancel();
        networkHandler?.DeInit();
        if (Instance == this) Instance = null;
    }

    private void Save(RequestData request)
    {
        requests.Push(request);
        Log.Info($"Save: {request.rqName}: {request.rqUrl}");
    }

    /// <param name="screen">The screen that was loading when the request was made, and so most likely waits for it.</param>
    internal void Do(RequestData request, PopupLoadData? screen)
    {
        if (request.spendResources is { } price && !CanPay(request, price))
        {
            screen?.FailLoad();
            return;
        }
        if (!ConnectionReady(() => Do(request, screen))) return;
        ScreenLock.Set(true);
        Run(steps => Send(steps, request, screen));
    }

    private bool CanPay(RequestData request, BuyResourcesData price)
    {
        var wallet = AppData.myResources;
        if (price.ruby > 0 && wallet.ruby < price.ruby)
        {
            PopupManager.Instance?.Open(PopupType.BUYRUBY, new BuyRubyOpenData { needRuby = price.ruby - wallet.ruby });
            return false;
        }
        if (price.All.All(cost => cost.Amount <= 0 || wallet[cost.Name] >= cost.Amount)) return true;
        PopupManager.Instance?.Open(PopupType.BUY_RESOURCES, new BuyResourcesOpenData { buyResources = price });
        Save(request);
        return false;
    }

    private async Task Send(Steps steps, RequestData request, PopupLoadData? screen)
    {
        if (await Ask(steps, request.rqUrl, request.postData, () => Do(request, screen)) is not { } text) return;
        Log.Info($"Received: {request.rqName}, {text.Length} characters");
        AnswerInHand = request.rqName;
        var answered = Receive(request, text, screen);
        AnswerInHand = null;
        if (answered) return;

        screen?.FailLoad();
        // Without the profile there is no game: it is asked for until it comes. During maintenance its screen does that.
        if (request.rqUrl != "main" || PopupManager.Instance?.GetDataPopup(PopupType.MAINTENANCE) != null) return;
        Http.LoseServer();
        WaitDisconnect(() => Do(request, screen));
    }

    /// <summary>Whether an answer has been given to those who wait for one, or is still to come.</summary>
    private bool Receive(RequestData request, string text, PopupLoadData? screen)
    {
        if (text is "" or "[]")
        {
            Announce("null", "");
            return false;
        }
        if (Json.Read<ErrorData>(text) is not { } error)
        {
            Log.Exception(new FormatException($"the answer to {request.rqName} is no JSON object"));
            return false;
        }
        if (error.error != 0)
        {
            parseNetworkError(error, () => Do(request, screen));
            return error.error == SessionEnded;
        }
        Announce(request.rqName, text, request.sendData);
        return true;
    }

    /// <summary>
    /// The server's answer; none if the request has to be sent again, which then happens as soon as it can.
    /// </summary>
    private async Task<string?> Ask(Steps steps, string path, Dictionary<string, string>? form, Action repeat)
    {
        // Without a session its place stays empty, and the server asks for a login.
        var session = LocalStorageController.getSessionId();
        var text = await steps.For(Http.Ask($"{Const.SERVER_URL}/{session}/{path}", form));
        ScreenLock.Set(false);
        if (text == null)
        {
            WaitDisconnect(repeat);
            return null;
        }
        // Another request may have led to a new session meanwhile.
        if (LocalStorageController.getSessionId() is not { Length: > 0 } current || current == session) return text;
        if (Json.Read<ErrorData>(text) is not { error: SessionEnded }) return text;
        repeat();
        return null;
    }

    private static void Announce(string name, string text, Dictionary<string, string>? sendData = null) =>
        EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = name, dataBuffer = text, sendData = sendData });
}

/// <summary>A request kept until the player has what it costs.</summary>
public record RequestData(string rqName, string rqUrl, Dictionary<string, string>? postData, bool solidLoader,
    Dictionary<string, string>? sendData, BuyResourcesData? spendResources);
