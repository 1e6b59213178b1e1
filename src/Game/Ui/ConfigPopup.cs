namespace Game.Ui;

/// <summary>What the screen framework knows of a kind of screen: its row in <c>content/screens.xml</c>.</summary>
public class ConfigPopup
{
    public PopupType popupType;
    public PopupGroupType popupGroupType;
    public PopupRecallType popupRecallType = PopupRecallType.HIDE;

    /// <summary>The name of the layout.</summary>
    public string pathResource = "";

    public bool isFullScreen = true;

    /// <summary>Whether each opening is a screen of its own, and not new data for the one that is open.</summary>
    public bool isStacked;

    /// <summary>Whether the loading overlay covers the load.</summary>
    public bool isLoadingScreen;
}
