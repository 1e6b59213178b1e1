namespace Game;

public class ForeverBuffsOpenData : OpenDataPopup
{
    public string amp_data = "";
}
