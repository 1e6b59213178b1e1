namespace Game.Ui;

/// <summary>Asks before awards are left behind.</summary>
public class AwardConfirmPopup : Popup
{
    public override void OnShow() => Node.Name = "ConfirmPopup";

    public void onExitClick()
    {
        popupData?.Get<AwardsConfirmOpenData>()?.action?.Invoke();
        Close();
    }
}
