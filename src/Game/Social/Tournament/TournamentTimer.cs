namespace Game;

/// <summary>Asks how the tour goes on while it runs, more often while the player looks at it, and awaits the end of the season.</summary>
public class TournamentTimer : Component
{
    private const float Often = 20, Rarely = 60;

    /// <summary>By then the server has closed the season.</summary>
    private const float Closing = 15;

    private AppTimer timer = null!;
    private Steps? seasonEnd;

    public static TournamentTimer? Instance { get; private set; }

    private static Tournament2Popup? Screen => PopupManager.Instance.GetPopup<Tournament2Popup>();

    /// <summary>Waits anew, as after each news. Once more it asks when the tour is over: others fight to the end.</summary>
    public void Renew()
    {
        var left = OwnTournament.TourLeft;
        if (left > 0) timer.timerStart(Math.Min(Screen is { isTabTournament: true } ? Often : Rarely, left + 1), Ask);
        else timer.timerStop();
    }

    protected override void OnCreate()
    {
        Instance = this;
        timer = Node.Add<AppTimer>();
        this.Listen<Tournament2Data>(_ => Renew());
        this.ListenToAnswer("profileData", _ => Renew());
        this.ListenToAnswer("tournamentData", _ =>
        {
            seasonEnd?.Stop();
            seasonEnd = Run(AwaitSeasonEnd);
        });
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    private static void Ask()
    {
        if (Screen != null) NetworkController.Instance?.doBackgroundRequest("refreshTournamentData", "tournament2/refresh");
        else NetworkController.Instance?.doBackgroundRequest("refreshTournamentData_main", "main/tournament_refresh");
    }

    private static async Task AwaitSeasonEnd(Steps steps)
    {
        if (OwnTournament.SeasonLeft <= 0) return;
        await steps.RealSeconds(OwnTournament.SeasonLeft);
        await steps.RealSeconds(Closing);
        // Who looks at it sees the results next.
        if (Screen != null) NetworkController.Instance?.doBackgroundRequest("tournamentData", "tournament2");
        // Who fights gets his new profile after the fight, and must not be torn out of it.
        else if (MainController.fistOpenPopup == PopupType.NONE) EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = "reloadMain" });
    }
}
