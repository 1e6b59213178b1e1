namespace Game;

/// <summary>Rewards of quests. The shop collects some of them, too, so they aren't handled by the screen of the quests.</summary>
internal static class QuestAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["questReward"] = static answer =>
        {
            // The server names the red dot again if another reward waits.
            if (!answer.Read<UpdateIndicatorsData>().indicator.Contains("quests"))
                IndicatorsManager.Instance?.setIndicatorState("quests", false);
            var rewards = ItemScreen.CollectAllAwards(answer.Read<QuestRewardData>(), "Quests", "Reward");
            LateReveal.Open(rewards, FlyingAwards.FlightSeconds);
        },
        ["questViewAds"] = static answer => ItemScreen.Reveal(answer.Read<QuestAdsViewData>(), "Quest ads view", "Award"),
    };
}
