using Game.Hero;
using Game.Ui;

namespace Game.Progression;

public class PetInfoOpenData : OpenDataPopup
{
    public PetItemData? petData;

    /// <summary>Whose pet it is.</summary>
    public CharacterData? characterData;
}
