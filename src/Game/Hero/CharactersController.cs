namespace Game;

public class CharactersController : Popup
{
    public void ShowCompareSlotItem(CharacterItemData itemData, int indexSlot, GemItemData? bindGemData) { }

    public void SetBackgroundSelectSlot(bool state) { }
}
