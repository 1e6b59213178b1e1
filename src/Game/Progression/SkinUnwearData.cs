namespace Game.Progression;

public class SkinUnwearData
{
    public bool done;
    public int idUnwear;
}
