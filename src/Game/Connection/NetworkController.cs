namespace Game;

/// <summary>
/// The only road to the game server. A request goes out under a name, and its answer comes back later as
/// "onDataReceived" under the same name; what the server refuses never gets there (see <see cref="parseNetworkError"/>).
/// </summary>
public partial class NetworkController : Component
{
    private readonly Stack<RequestData> requests = [];

    /// <summary>By their keys, those that tell a state.</summary>
    private readonly Dictionary<string, RequestData> latest = [];

    private NetworkHandler? networkHandler;

    /// <summary>The controller of the scene.</summary>
    public static NetworkController? Instance { get; private set; }

    /// <summary>
    /// Sends a form, or without one just asks. The player has to wait for the answer, and so has the screen that is being
    /// loaded: if none comes, it is closed.
    /// </summary>
    /// <param name="rqName">The name under which the answer is announced; the server never sees it.</param>
    /// <param name="rqUrl">A group and an action, "hero/wear_item", or a group alone.</param>
    /// <param name="solidLoader">Kept with the request; it changes nothing.</param>
    /// <param name="sendData">Comes back with the answer as it is.</param>
    /// <param name="spendResources">What the request costs. If the player can't pay, a shop opens instead.</param>
    public void doRequest(string rqName, string rqUrl, Dictionary<string, string>? postData = null, bool solidLoader = false,
        Dictionary<string, string>? sendData = null, BuyResourcesData? spendResources = null)
    {
        // Nobody wants to pay again before he has seen what he got.
        if (spendResources != null && CraftsmanStage.TryShowResult()) return;
        DoForScreen(new RequestData(rqName, rqUrl, postData, solidLoader, sendData, spendResources));
    }

    /// <summary>
    /// Sends what the game wants to know or to tell by itself. Nobody waits for it: it locks nothing, and whatever becomes
    /// of it, the screens stay as they are.
    /// </summary>
    /// <param name="subject">What it tells the state of. If it has to be sent again, the server hears the latest state.</param>
    public void DoBackgroundRequest(string rqName, string rqUrl, Dictionary<string, string>? postData = null, string? subject = null,
        Dictionary<string, string>? sendData = null)
    {
        var request = new RequestData(rqName, rqUrl, postData, false, sendData, null) { InBackground = true, Subject = subject };
        if (subject != null) latest[request.Key!] = request;
        Do(request);
    }

    /// <summary>Sends the request that was kept last.</summary>
    public void doLastRequest()
    {
        if (!requests.TryPop(out var request)) return;
        Log.Info($"Do: {request.rqName}: {request.rqUrl}");
        DoForScreen(request);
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

    private void DoForScreen(RequestData request) => Do(request with { Screen = PopupManager.Instance?.GetLoadingPopup() });

    private void Do(RequestData request)
    {
        if (request.Subject != null) request = latest[request.Key!];
        if (request.spendResources is { } price && !CanPay(request, price))
        {
            request.Screen?.FailLoad();
            return;
        }
        // The screen has as much time as the request needs.
        request.Screen?.LoadStart = double.PositiveInfinity;
        if (!ConnectionReady(() => Do(request), request.Key)) return;
        Run(steps => Send(steps, request));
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
}
