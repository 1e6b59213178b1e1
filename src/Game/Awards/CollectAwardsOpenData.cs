namespace Game;

/// <summary>A list of rewards for the reveal screen.</summary>
public class CollectAwardsOpenData(
    List<CollectedAwardsItem> awards, string statPopup, string statDescr, Action? onClosePopupAction,
    bool showScreens, bool addValues) : OpenDataPopup
{
    public List<CollectedAwardsItem> awards = awards;

    /// <summary>Together with <see cref="statDescr"/>, tells the analytics where the rewards come from.</summary>
    public string statPopup = statPopup;

    public string statDescr = statDescr;
    public Action? onClosePopupAction = onClosePopupAction;
    public bool showScreens = showScreens;

    /// <summary>See <see cref="ItemScreen.CollectAllAwards"/>.</summary>
    public bool addValues = addValues;

    public object? screenData;
}
