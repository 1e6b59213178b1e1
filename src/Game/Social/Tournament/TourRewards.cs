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

        // The last one opened is seen first.
        PopupManager.Instance.OpenTogether(() =>
        {
            if (reward != null)
                News.Add(PopupType.ITEM_SCREEN, reward.awards);
            if (award.new_league > 0)
                News.Add(PopupType.TOURNAMENT_NEW_LEAGUE, new TournamentNewLeagueOpenData { league = award.new_league });
            if (won.Count > 0)
                PopupManager.Instance.Open(PopupType.ITEM_SCREEN, new ItemScreenOpenData { items = won });
        });
    }
}
