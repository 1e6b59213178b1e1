namespace Game;

/// <summary>Asks for the player's consent at the first start. There is no way past it.</summary>
public class PrivacyPolicyPopup : Popup
{
    public Node? policyButton;
    public Button? doneButton;

    public override void OnLoad()
    {
        policyButton?.Active = Device.CanOpen(AppSettings.global.PrivacyPolicy);
        CompleteLoad();
    }

    public void ToggleValueChanged(bool change) => doneButton?.Interactable = change;

    public void onPrivacyPolicyClick() => Misc.openAddress(AppSettings.global.PrivacyPolicy);

    public void onDoneClick()
    {
        popupData?.Get<PrivacyPolicyOpenData>()?.confirmAction?.Invoke();
        Close();
    }
}

public class PrivacyPolicyOpenData : OpenDataPopup
{
    public Action? confirmAction;
}
