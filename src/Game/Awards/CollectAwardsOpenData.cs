namespace Game;

/// <summary>A list of rewards for the reveal screen.</summary>
public class CollectAwardsOpenData(List<CollectedAwardsItem> awards, string statPopup, string statDescr,
    Action? onClosePopupAction, bool showScreens, bool addValues) : OpenDataPopup
{
    public List<CollectedAwardsItem> awards = awards;
    public string statPopup = statPopup;
    public string statDescr = statDescr;
    public Action? onClosePopupAction = onClosePopupAction;
    public bool showScreens = showScreens;
    public bool addValues = addValues;
    public object? screenData;
}
