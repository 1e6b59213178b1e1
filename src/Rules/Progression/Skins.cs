namespace Rules;

public class SkinWearData
{
    public int prev_skin;
    public int idWear;
}

public class SkinUnwearData
{
    public bool done;
    public int idUnwear;
}

public class ClearNewSkinData
{
    public bool done;
    public int id = -1;
}
