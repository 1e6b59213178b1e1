namespace Game;

/// <summary>What quests bring, wherever they are collected: their own screen isn't the only one.</summary>
internal static class QuestAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["questReward"] = static answer =>
            LateReveal.Open(ItemScreen.CollectAllAwards(answer.Read<QuestRewardData>(), "Quests", "Reward"), FlyingAwards.FlightSeconds),
        ["questViewAds"] = static answer => ItemScreen.Reveal(answer.Read<QuestAdsViewData>(), "Quest ads view", "Award"),
    };
}
