namespace Game;

public class SkinInfoOpenData : OpenDataPopup
{
    public CharacterItemData? itemData;

    /// <summary>Shows the buttons to put the skin on and take it off.</summary>
    public bool isShowButton;
}

public class SkinOpendata : OpenDataPopup
{
    public CharacterData? characterData;
}
