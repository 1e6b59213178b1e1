namespace Game;

public class OpenDataPopup : IOpenDataPopup
{
    /// <summary>An answer's text, for the screens that read one themselves.</summary>
    public string dataBuffer = "";
}

/// <summary>What a screen is opened with.</summary>
public interface IOpenDataPopup;
