namespace Game;

/// <summary>Tells what the season's pass brings, and gives it to whoever wants it.</summary>
public class TournamentPassInfoPopup : Popup
{
    public TournamentPassInfo passInfo = null!;

    protected override string ScreenName => "PassInfoPopup";

    /// <param name="level">The player's level on the track.</param>
    /// <param name="previous">The pass of the season before.</param>
    public static void Show(int level, bool previous) =>
        PopupManager.Instance.Open(PopupType.TOURNAMENT_PASS_INFO, new TournamentPassInfoOpenData { season_level = level, prevSeason = previous });

    /// <summary>An answer that gives the player a pass is heard by all who offer him one.</summary>
    public static void Activate(bool previous) =>
        networkController?.doRequest("tournamentSeasonPassData", "tournament2/season_pass_buy", previous ? new() { ["prev"] = "1" } : null);

    public override void OnLoad()
    {
        OnUpdateData();
        this.ListenToAnswer("tournamentSeasonPassData", answer =>
        {
            if (answer.Read<TournamentSeasonPassData>() is { season_pass: 1 } or { prev_season_pass: 1 }) Close();
        });
        CompleteLoad();
    }

    public override void OnUpdateData()
    {
        var wanted = popupData?.Get<TournamentPassInfoOpenData>() ?? new();
        passInfo.prevSeason = wanted.prevSeason;
        passInfo.season_level = wanted.season_level;
    }

    public void onActivatePassClick() => Activate(passInfo.prevSeason);
}
