namespace Game;

public class CharacterOpenData : OpenDataPopup
{
    public int idCharacter;
}
