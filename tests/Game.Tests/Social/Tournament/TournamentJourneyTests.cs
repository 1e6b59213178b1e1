namespace Game.Tests;

/// <summary>A tour of five minutes, from joining to its rewards.</summary>
public sealed class TournamentJourneyTests : JourneyTest
{
    /// <summary>Strong bombs make sure that the player wins, and any rank leads to the next league.</summary>
    [Fact]
    public void A_tour_is_joined_fought_and_leads_into_a_new_league()
    {
        StartWithPlayer(static player =>
        {
            SetLevelAndGear(player, 20, "rare");
            player.Season.Rating = 90;
            SetWallet(player, ("coins", 0));
        },
            ("battle.json", "batt_player_actions_values", """
                { "healing": [8, 16, 25], "lightning": [6, 12, 20], "bomb": [100, 100, 100] }
                """),
            ("global.json", "battle_modes", """{ "tournament": "interactive" }"""),
            ("expa.json", "mod_tournament", "[0, 0, 0]"),
            ("tournament2.json", "tour2_rating_by_place", """[{ "place": "1", "rating": "50" }]"""),
            ("tournament2_leagues.json", "items", """
                [{ "league": 1, "name": "bronze", "exp_time": 300, "jump_rating": 0 },
                { "league": 2, "name": "bronze", "exp_time": 300, "jump_rating": 100, "jump_award": "coins:200" }]
                """));
        Tap("ButtonTour", "ButtonNext", "ButtonAttack", "ButtonPlay");
        TapUntil(PopupType.WIN, "ButtonHealing", "ButtonBomb");
        TapUntil(PopupType.TOURNAMENT, "ButtonNext", "Room");
        Await("medal", static () => OwnTournament.Summary is { wins: 1, place: > 0 });

        // The game isn't running when the tour ends.
        Start();
        Await("end", static () => OwnTournament.IsTourOver);
        Tap("ButtonTour");
        TapAndAwaitAnswer("tournamentFinishAwardData", "ButtonTake");
        TapUntil(PopupType.TOURNAMENT_NEW_LEAGUE, "Room");
        Assert.Equal(200, SavedPlayer.Wallet.coins);
        Tap("ButtonTake");
        Await(PopupType.ITEM_SCREEN);
        TapUntil("way into the next tour", CanJoin, "Room");
        Assert.Equal((140, 1, 200), (SavedPlayer.Season.Rating, SavedPlayer.Season.Medals, AppData.coins));

        static bool CanJoin() => PopupManager.Instance.GetPopup<Tournament2Popup>()?.pageTournamentJoin.IsShown == true;
    }
}
