using Game.Hero;
using Game.Ui;

namespace Game.Progression;

public class SkinInfoOpenData : OpenDataPopup
{
    public CharacterItemData? itemData;
    public bool isShowButton;
}
