namespace Game.Progression;

public class CreateGemData
{
    public string state = "";
    public int timeleft;
    public string gem_keyword = "";
    public int coins = -1;
    public int dust = -1;
    public int gem_instant_create = -1;

    public bool isDone => state == "inprogress";
}
