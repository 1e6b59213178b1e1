namespace Game;

/// <summary>Counts how often the player has won each item of the daily leaderboard's set.</summary>
public static class MiscItemWins
{
    extension(Misc)
    {
        public static int getItemWinsCount(string itemName) =>
            ItemWins.Count(AppData.profileData.top_daily?.history ?? "", itemName);

        public static void incItemWinsCount(string itemName)
        {
            if (AppData.profileData.top_daily is { } daily)
                daily.history = ItemWins.Add(daily.history, itemName);
        }
    }
}
