namespace Game;

/// <summary>What the player may enter from a level on.</summary>
/// <param name="Name">The key of its name.</param>
public sealed record Opening(int Level, PopupType Screen, string Icon, string Name)
{
    /// <summary>The one that opens with this level, or else the next. None for those who have seen all.</summary>
    public static Opening? At(int level) => All.FirstOrDefault(opening => opening.Level >= level);

    /// <summary>The level from which the player has been waiting for it.</summary>
    public int Before => All.LastOrDefault(opening => opening.Level < Level)?.Level ?? 1;

    private static IEnumerable<Opening> All
    {
        get
        {
            var permits = AppSettings.permits;
            Opening[] all =
            [
                new(permits.lvl_events, PopupType.EVENT_WHEEL, "main/events", "Popup.EventWheel.Title"),
                new(permits.lvl_workshop, PopupType.WORKSHOP, "main/workshop", "Main.Button_workshop"),
                new(permits.lvl_tournament, PopupType.TOURNAMENT, "main/tournament", "Popup.ModeSelect.Label_tournament"),
                new(permits.lvl_boss_battle, PopupType.BOSSBATTLE, "Avatars/boss_cat_l", "Popup.ModeSelect.Label_boss_battle"),
                new(permits.lvl_jewelry, PopupType.MINE_BATTLE_JOIN, "main/mine", "Popup.ModeSelect.Label_mine"),
            ];
            return all.Where(static opening => PopupManager.Instance.Has(opening.Screen)).OrderBy(static opening => opening.Level);
        }
    }
}
