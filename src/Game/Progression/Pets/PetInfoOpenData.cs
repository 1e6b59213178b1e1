namespace Game;

public class PetInfoOpenData : OpenDataPopup
{
    public PetItemData? petData;

    /// <summary>Whose pet it is.</summary>
    public CharacterData? characterData;
}
