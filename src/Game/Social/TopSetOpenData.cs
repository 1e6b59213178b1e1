namespace Game;

public class TopSetOpenData : OpenDataPopup
{
    public enum TypeTops
    {
        daily = 1,
        event_daily = 2,
    }

    public TypeTops typeTops;
}
