namespace Game.Hero;

public class ClearNewItemData
{
    public bool done;
    public int id = -1;
}
