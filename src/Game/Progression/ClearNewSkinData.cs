namespace Game.Progression;

public class ClearNewSkinData
{
    public bool done;
    public int id = -1;
}
