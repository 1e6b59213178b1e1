namespace Game.Core;

/// <summary>"introdata_base.json" and its overlays: the steps of the tutorial guide.</summary>
public class SettingsGuideData
{
    public List<SettingsGuideItem> items = [];
}
