using Game.Ui;

namespace Game.Core;

public class PrivacyPolicyOpenData : OpenDataPopup
{
    public Action? confirmAction;
}
