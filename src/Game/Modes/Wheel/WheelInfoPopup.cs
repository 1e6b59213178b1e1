namespace Game;

/// <summary>Explains the wheel.</summary>
public class WheelInfoPopup : Popup
{
    protected override string ScreenName => "EventWheelInfoPopup";

    public override void OnShow() => GuideController.Instance?.doGuide(GetPopupConfig(), "fortune_wheel_info_open");

    public override void closePopup(Node? sender = null)
    {
        base.closePopup(sender);
        GuideController.Instance?.doGuide(GetPopupConfig(), "fortune_wheel_info_close");
    }
}
