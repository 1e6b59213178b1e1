using Game.Ui;

namespace Game.Hero;

public class ChestInfoOpenData : OpenDataPopup
{
    public string chestType = "";
}
