namespace Game;

public class SkinInfoOpenData : OpenDataPopup
{
    public CharacterItemData? itemData;
    public bool isShowButton;
}

public class SkinOpendata : OpenDataPopup
{
    public CharacterData? characterData;
}
