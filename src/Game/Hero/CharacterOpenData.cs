using Game.Ui;

namespace Game.Hero;

public class CharacterOpenData : OpenDataPopup
{
    public int idCharacter;
}
