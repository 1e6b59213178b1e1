namespace Game.Progression;

public class SkinWearData
{
    public int prev_skin;
    public int idWear;
}
