namespace Game;

public class SkinInfoPopup : Popup
{
    public SkinSlotSelect panel = null!;

    public override void OnLoad()
    {
        if (popupData?.Get<SkinInfoOpenData>() is { itemData: { } skin } data)
        {
            if (data.isShowButton) AllowActions();
            else skin.is_new = false;
            panel.picture.skinData = skin;
            panel.ShowIn(this);
        }
        CompleteLoad();
    }

    private void AllowActions()
    {
        panel.SkinWearAction = skin => Do(Wearing.WearSkin, skin);
        panel.SkinUnwearAction = skin => Do(Wearing.TakeOffSkin, skin);
    }

    private void Do(Action<CharacterItemData> action, CharacterItemData skin)
    {
        action(skin);
        Close();
    }
}
