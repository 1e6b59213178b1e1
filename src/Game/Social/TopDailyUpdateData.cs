namespace Game.Social;

public class TopDailyUpdateData
{
    public TopDailyData? top_daily;
}
