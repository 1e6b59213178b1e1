namespace Game;

/// <summary>A screen that the player's level unlocks.</summary>
/// <param name="Icon">Name of its icon below "sprites/".</param>
/// <param name="Name">Localisation key of its name.</param>
public sealed record FeatureUnlock(int Level, PopupType Screen, string Icon, string Name)
{
    /// <summary>The one that this level unlocks, or else the next one. Null if there is none left.</summary>
    public static FeatureUnlock? FindNext(int level) => All.FirstOrDefault(unlock => unlock.Level >= level);

    /// <summary>Level of the unlock before this one; 1 for the first.</summary>
    public int PreviousLevel => All.LastOrDefault(unlock => unlock.Level < Level)?.Level ?? 1;

    private static IEnumerable<FeatureUnlock> All
    {
        get
        {
            var permits = AppSettings.permits;
            FeatureUnlock[] all =
            [
                new(permits.lvl_events, PopupType.EVENT_WHEEL, "main/events", "Popup.EventWheel.Title"),
                new(permits.lvl_workshop, PopupType.WORKSHOP, "main/workshop", "Main.Button_workshop"),
                new(permits.lvl_tournament, PopupType.TOURNAMENT, "main/tournament", "Popup.ModeSelect.Label_tournament"),
                new(permits.lvl_boss_battle, PopupType.BOSSBATTLE, "Avatars/boss_cat_l", "Popup.ModeSelect.Label_boss_battle"),
                new(permits.lvl_jewelry, PopupType.MINE_BATTLE_JOIN, "main/mine", "Popup.ModeSelect.Label_mine"),
            ];
            return all.Where(static unlock => PopupManager.Instance.Has(unlock.Screen)).OrderBy(static unlock => unlock.Level);
        }
    }
}
