using Engine;
using LocalServer;

namespace RandomPlay;

/// <summary>Compares the player's resources, where the screen shows them or a price, with what the server has saved.</summary>
internal static class AmountCheck
{
    public static IEnumerable<Finding> FindDifferences(Player saved)
    {
        if (IsRewardPending(saved))
            return [];
        var counters = from counter in Find<ResElement>()
                       select (Name: counter.resourceType.ToLowerInvariant(), Amount: counter.value);
        var prices = from price in Find<PriceButton>()
                     where price.Cost.Amount > 0
                     select (Name: price.Cost.Resource, Amount: AppData.myResources[price.Cost.Resource]);
        return
            from shown in counters.Concat(prices)
            where Fields.Of<BuyResourcesData>().TryFind(shown.Name, out _)
            let correct = saved.Wallet[shown.Name]
            where shown.Amount != correct
            select new Finding("wrong amount", $"{shown.Name} on {PlayedGame.VisibleScreens}", $"{shown.Amount}, not {correct}");
    }

    /// <summary>Rewards are added when the player has seen them.</summary>
    public static bool IsRewardPending(Player saved) =>
        PlayedGame.VisibleScreens.Contains("ITEM_SCREEN") || PlayedGame.VisibleScreens.Contains("EVENT_WHEEL")
        || PlayedGame.News.HasUnseen || saved.Bosses.Prize != null;

    private static IEnumerable<T> Find<T>() where T : Component =>
        Scenes.Root.FindAllBelow<T>().Where(static component => component.Node.IsShown);
}
