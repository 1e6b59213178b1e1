namespace Game;

public class SkinInfoPopup : Popup
{
    public SkinSlotSelect panel = null!;

    public override void OnLoad()
    {
        if (popupData?.Get<SkinInfoOpenData>() is { itemData: { } skin } data)
        {
            if (data.isShowButton)
                SetActions();
            else
                skin.is_new = false;
            panel.picture.skinData = skin;
            panel.ShowIn(this);
        }
        CompleteLoad();
    }

    private void SetActions()
    {
        panel.SkinWearAction = skin => RunAndClose(Wearing.WearSkin, skin);
        panel.SkinUnwearAction = skin => RunAndClose(Wearing.TakeOffSkin, skin);
    }
}
