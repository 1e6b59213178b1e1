namespace Game;

/// <summary>
/// Shows rewards a moment after they were added, so that the player first sees where they come from. If the game ends before
/// that, they are shown at the next start.
/// </summary>
internal static class LateReveal
{
    private static string Key => LoaderController.KeyOfHero("LateReveal");

    public static void Open(CollectAwardsOpenData? reveal, double delay)
    {
        if (reveal == null)
            return;
        Save(reveal.awards);
        ShowAfter(delay);
    }

    /// <summary>Keeps the rewards until <see cref="ShowAfter"/>, or until the next start.</summary>
    public static void Save(List<CollectedAwardsItem> awards) => SavedAwards = [.. SavedAwards, .. awards];

    /// <summary>Drops saved rewards that the player has seen elsewhere.</summary>
    public static void Remove(List<CollectedAwardsItem> awards) =>
        SavedAwards = SavedAwards.FindAll(saved => !awards.Exists(seen => (seen.type, seen.value) == (saved.type, saved.value)));

    public static void ShowAfter(double seconds) => PopupManager.Instance?.Run(async steps =>
    {
        await steps.RealSeconds(seconds);
        Show();
    });

    public static void Show()
    {
        if (SavedAwards is not { Count: > 0 } awards)
            return;
        LocalStorageController.settings.Delete(Key);
        News.Add(PopupType.ITEM_SCREEN, awards);
    }

    private static List<CollectedAwardsItem> SavedAwards
    {
        get => Json.Read<List<CollectedAwardsItem>>(LocalStorageController.settings.GetText(Key)) ?? [];
        set => LocalStorageController.settings.Set(Key, Json.Write(value));
    }
}
