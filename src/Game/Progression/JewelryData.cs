namespace Game.Progression;

/// <summary>The jeweller's state: gems, scrolls and the gem being made.</summary>
public class JewelryData
{
    public List<GemItemData>? gems;

    /// <summary>"idle", or "inprogress" until the new gem is collected.</summary>
    public string create_state = "";

    public int create_timeleft = -1;
    public string create_gem_keyword = "";
    public ScrollJewelryData scrolls = new();

    /// <summary>The sorted collection over <see cref="gems"/>, made when the answer arrives.</summary>
    public GemsHandlerData? gemsData;
}
