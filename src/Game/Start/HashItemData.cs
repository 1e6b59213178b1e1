namespace Game;

/// <summary>A configuration file to fetch, or the texts of a language.</summary>
public class HashItemData
{
    /// <summary>The file's name without its ending; "locale" stands for the texts of the player's language.</summary>
    public string file = "";

    public bool isLocale;

    /// <summary>The version that the server has.</summary>
    public int time;

    public bool isLoaded;

    /// <summary>Failed attempts so far.</summary>
    public int countRetryLoad;
}
