namespace Game;

public static class Popups
{
    /// <summary>Leads the player to the store, where he can rate the game.</summary>
    public static void showRatePopup()
    {
        LocalStorageController.settings.Set("rate", 1);
        LocalStorageController.settings.Flush();
        Misc.openAddress(Const.MARKET_URL);
    }
}
