namespace Game;

/// <summary>The game modes beside the campaign; those that open first stand first.</summary>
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
