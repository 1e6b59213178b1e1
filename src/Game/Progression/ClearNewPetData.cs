namespace Game.Progression;

public class ClearNewPetData
{
    public bool done;
    public string key = "";
}
