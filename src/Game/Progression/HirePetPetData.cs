namespace Game.Progression;

public class HirePetPetData
{
    public string pet = "";
    public string prev_pet = "";
}
