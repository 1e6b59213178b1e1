namespace Game.Progression;

public class ClearNewGemData
{
    public bool done;
    public int id = -1;
}
