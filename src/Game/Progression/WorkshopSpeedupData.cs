namespace Game.Progression;

public class WorkshopSpeedupData
{
    public int ruby = -1;
    public int timeleft;
    public int tokens_add;
}
