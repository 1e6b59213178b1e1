namespace Game;

public class PetInfoOpenData : OpenDataPopup
{
    public PetItemData? petData;

    /// <summary>The hero who has the pet.</summary>
    public CharacterData? characterData;
}
