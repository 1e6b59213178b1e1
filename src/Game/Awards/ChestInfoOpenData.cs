namespace Game;

public class ChestInfoOpenData : OpenDataPopup
{
    public string chestType = "";
}
