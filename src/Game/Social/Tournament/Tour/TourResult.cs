namespace Game;

/// <summary>The tour is over: the player's place, and what he takes home.</summary>
public class TourResult : Component
{
    public Label placeText = null!;
    public Label titleText = null!;
    public Label cupsText = null!;
    public Label medalsText = null!;

    /// <summary>Seen by who has a reason to celebrate.</summary>
    public Node party = null!;

    public void Show()
    {
        var (place, wins) = (OwnTournament.Summary.place, OwnTournament.Summary.wins);
        var cups = OwnTournament.CupsOf(place, wins);
        placeText.Text = place.ToString();
        titleText.Text = JsonLocalization.Localize("Popup.Tournament.Label_finish_place", place);
        (cupsText.Text, medalsText.Text) = (Gain(cups), Gain(wins));
        party.Active = cups > 0;

        static string Gain(int amount) => amount > 0 ? $"+{amount}" : $"{amount}";
    }

    public void onContinueClick() => NetworkController.Instance?.doRequest("tournamentFinishAwardData", "tournament2/take_award");

    protected override void OnStart()
    {
        var (place, wins) = (OwnTournament.Summary.place, OwnTournament.Summary.wins);
        GuideController.Instance?.doGuide(PopupManager.Instance.GetPopup(PopupType.TOURNAMENT)?.GetPopupConfig(),
            place == 1 ? "tournament_place_1" : OwnTournament.CupsOf(place, wins) <= 0 ? "tournament_cups_0" : "tournament_place_2");
    }
}
