namespace Game.Progression;

public class ClearNewRuneData
{
    public bool done;
    public string key = "";
}
