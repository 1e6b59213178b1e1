using Game.Ui;

namespace Game.Modes;

public class KeyInfoOpenData : OpenDataPopup
{
    public string typeKey = "";
}
