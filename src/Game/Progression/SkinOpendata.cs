using Game.Hero;
using Game.Ui;

namespace Game.Progression;

public class SkinOpendata : OpenDataPopup
{
    public CharacterData? characterData;
}
