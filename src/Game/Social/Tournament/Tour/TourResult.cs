namespace Game;

/// <summary>The result of a tour that is over: the player's rank, cups and medals.</summary>
public class TourResult : RankRow
{
    public Label titleText = null!;
    public Label cupsText = null!;
    public Label medalsText = null!;
    public Label takeText = null!;

    /// <summary>Sparks, shown if the tour brought cups.</summary>
    public Node party = null!;

    public void Show()
    {
        var (rank, wins) = (OwnTournament.Summary.place, OwnTournament.Summary.wins);
        var cups = OwnTournament.CupsOf(rank, wins);
        place = rank.ToString();
        titleText.Text = JsonLocalization.Localize("Popup.Tournament.Label_finish_place", rank);
        (cupsText.Text, medalsText.Text) = (OwnTournament.ToSignedText(cups), OwnTournament.ToSignedText(wins));
        party.Active = cups > 0;
        takeText.Text = JsonLocalization.Localize(cups + wins > 0 ? "Popup.Tournament.Button_take" : "Popup.Tournament.Button_on");
    }

    public void onContinueClick() => NetworkController.Instance?.doRequest("tournamentFinishAwardData", "tournament2/take_award");

    protected override void OnStart()
    {
        var (rank, wins) = (OwnTournament.Summary.place, OwnTournament.Summary.wins);
        GuideController.Instance?.doGuide(PopupManager.Instance.GetPopup(PopupType.TOURNAMENT)?.GetPopupConfig(),
            rank == 1 ? "tournament_place_1" : OwnTournament.CupsOf(rank, wins) <= 0 ? "tournament_cups_0" : "tournament_place_2");
    }
}
