using Game.Core;

namespace Game.Ui.Guide;

public class GuideDialogOpenData(SettingsGuideItem settings, ConfigPopup? parentPopupData) : OpenDataPopup
{
    public SettingsGuideItem settings = settings;

    /// <summary>The screen on which the guide began to speak.</summary>
    public ConfigPopup? parentPopupData = parentPopupData;
}
