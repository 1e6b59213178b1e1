namespace Game;

/// <summary>Shows the rewards of a finished tour one after the other: cups and medals, the new league, then its reward.</summary>
internal static class TourRewards
{
    public static void Show(TournamentFinishAwardData award)
    {
        // Added now, whether or not the player looks at all the screens.
        var reward = ItemScreen.CollectAllAwards(new DailyBonusItem
        {
            coins_add = award.coins_add,
            ruby_add = award.ruby_add,
            energy_add = award.energy_add,
            energy = award.energy ?? new(),
            chest = award.chest_items is { Count: > 0 } ? award.chest : "",
            chest_items = award.chest_items,
            rewards = award.rewards,
        }, "Tournament league", "Award");

        var won = new List<CharacterItemData>();
        if (award.rating > 0)
            won.Add(ItemScreen.createItem("Rating", award.rating)!);
        if (award.medals > 0)
            won.Add(ItemScreen.createItem("Medals", award.medals)!);
        if (won.Count == 0)
        {
            ShowLeague();
            return;
        }
        var cupsAndMedals = new ItemScreenOpenData { items = won, onClosePopupAction = ShowLeague };
        PopupManager.Instance.Open(PopupType.ITEM_SCREEN, cupsAndMedals);

        void ShowLeague()
        {
            if (award.new_league <= 0)
            {
                ShowReward();
                return;
            }
            var league = new TournamentNewLeagueOpenData { league = award.new_league, onCloseAction = ShowReward };
            PopupManager.Instance.Open(PopupType.TOURNAMENT_NEW_LEAGUE, league);
        }

        void ShowReward()
        {
            if (reward != null)
                PopupManager.Instance.Open(PopupType.ITEM_SCREEN, reward);
        }
    }
}
