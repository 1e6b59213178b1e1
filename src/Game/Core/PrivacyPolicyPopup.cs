using Engine;
using Game.Ui;

namespace Game.Core;

/// <summary>Asks for the player's consent at the first start. There is no way past it.</summary>
public class PrivacyPolicyPopup : Popup
{
    public Button? doneButton;

    public void ToggleValueChanged(bool change) => doneButton?.Interactable = change;

    public void onPrivacyPolicyClick() => Device.OpenAddress(AppSettings.global.privacy_policy_url);

    public void onDoneClick()
    {
        popupData?.Get<PrivacyPolicyOpenData>()?.confirmAction?.Invoke();
        Close();
    }
}
