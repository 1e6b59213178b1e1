namespace Game.Ui;

public class OpenDataPopup : IOpenDataPopup
{
    /// <summary>An answer's text, for the screens that read one themselves.</summary>
    public string dataBuffer = "";
}
