namespace Game;

/// <summary>A player in a leaderboard, with the level of the player's clan.</summary>
public class ClansTopPlayerTr : UsersListTr
{
    public Label? clanLevelText;

    protected override void Show()
    {
        base.Show();
        clanLevelText?.Text = userData.clan_level.ToString();
    }
}
