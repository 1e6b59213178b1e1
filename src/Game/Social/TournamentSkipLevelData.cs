namespace Game.Social;

public class TournamentSkipLevelData
{
    public int ruby = -1;
    public int season_level;
    public int prev_season_level;
}
