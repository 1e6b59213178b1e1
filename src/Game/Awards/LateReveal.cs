namespace Game;

/// <summary>
/// Awards that are the player's already, but are shown a moment later: first he sees where they come from. A game that ends
/// before that shows them at its next start.
/// </summary>
internal static class LateReveal
{
    private const string Key = "LateReveal";

    public static void Open(CollectAwardsOpenData? reveal, double delay)
    {
        if (reveal == null) return;
        LocalStorageController.settings.Set(Key, Json.Write(SavedAwards.Concat(reveal.awards).ToList()));
        PopupManager.Instance?.Run(async steps =>
        {
            await steps.RealSeconds(delay);
            Show();
        });
    }

    public static void Show()
    {
        if (SavedAwards is not { Count: > 0 } awards) return;
        LocalStorageController.settings.Delete(Key);
        PopupManager.Instance.Open(PopupType.ITEM_SCREEN, new CollectAwardsOpenData(awards, "", "", null, showScreens: true, addValues: true));
    }

    private static List<CollectedAwardsItem> SavedAwards => Json.Read<List<CollectedAwardsItem>>(LocalStorageController.settings.GetText(Key)) ?? [];
}
