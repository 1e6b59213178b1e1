namespace Game.Progression;

public class DismissPetData
{
    public string pet = "";
}
