namespace Game;

/// <summary>Asks for the player's consent at the first start. There is no way past it.</summary>
public class PrivacyPolicyPopup : Popup
{
    public Node? policyButton;
    public Button? doneButton;

    /// <summary>The box to tick, and the hand that points at it.</summary>
    public Node agreeBox = null!;

    public Node hand = null!;

    public override void OnLoad()
    {
        policyButton?.Active = Device.CanOpen(AppSettings.global.PrivacyPolicyUrl);
        CompleteLoad();
    }

    public void ToggleValueChanged(bool change)
    {
        doneButton?.Interactable = change;
        hand.Active = false;
    }

    /// <summary>Who taps the button too early is shown what is missing.</summary>
    public void ShowMissing()
    {
        hand.Active = true;
        HintController.showHint(JsonLocalization.Localize("Popup.PrivacyPolicy.Hint_agree"), agreeBox);
    }

    public void onPrivacyPolicyClick() => Misc.openAddress(AppSettings.global.PrivacyPolicyUrl);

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
