namespace Game.Ui.Guide;

public class IntroOpenData(string prefab) : OpenDataPopup
{
    /// <summary>The comic's layout.</summary>
    public string prefab = prefab;
}
