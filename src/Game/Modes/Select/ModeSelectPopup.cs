namespace Game;

/// <summary>All game modes except the campaign, in the order in which they open.</summary>
public class ModeSelectPopup : Popup
{
    public List<ModeSelect> modeSelects = [];

    public override void OnShow()
    {
        foreach (var mode in modeSelects.OrderByDescending(static mode => mode.BlockedLevel))
        {
            mode.UpdateModeState();
            mode.selectAction = () => Close();
            mode.Node.Index = 0;
            mode.Node.Active = PopupManager.Instance.Has(mode.Screen);
        }
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
    }
}
