namespace Client;

public class OpenDataPopup : IOpenDataPopup
{
    /// <summary>Text of an answer, for screens that read it themselves.</summary>
    public string dataBuffer = "";
}

/// <summary>The data with which a screen is opened.</summary>
public interface IOpenDataPopup;
