using Game.Ui;

namespace Game.Progression;

public class ForeverBuffsOpenData : OpenDataPopup
{
    public string amp_data = "";
}
