namespace Game.Progression;

public class CreateGemData
{
    public string state = "";
    public int timeleft;
    public string gem_keyword = "";
    public int coins;
    public int dust;
    public int gem_instant_create = -1;

    public bool isDone => state == "inprogress";
}
