namespace Game;

/// <summary>A player in a leaderboard of the clans, with his own clan's level.</summary>
public class ClansTopPlayerTr : UsersListTr
{
    public Label? clanLevelText;

    protected override void Show()
    {
        base.Show();
        clanLevelText?.Text = userData.clan_level.ToString();
    }
}
