namespace Rules;

/// <summary>The player's gems and scrolls, and the gem that the jeweller is creating.</summary>
public class JewelryData
{
    public List<GemItemData>? gems;

    /// <summary>"idle", or "inprogress" until the new gem is collected.</summary>
    public string create_state = "";

    public int create_timeleft = -1;
    public string create_gem_keyword = "";
    public ScrollJewelryData scrolls = new();

    /// <summary>Sorted view of <see cref="gems"/>. Created by the client when the answer arrives.</summary>
    public GemsHandlerData? gemsData;
}

public class CreateGemData
{
    public string state = "";
    public int timeleft;
    public string gem_keyword = "";
    public int coins = -1;
    public int dust = -1;
    public int gem_instant_create = -1;

    public bool isDone => state == "inprogress";
}

public class SpeedupGemData
{
    public int ruby = -1;
    public int timeleft;

    /// <summary>The server reports a successful speed-up as one second left.</summary>
    public bool isDone => timeleft == 1;
}

public class ClaimGemData
{
    public string state = "";
    public string gem_keyword = "";
    public GemItemData? gem;
    public bool doNotShowScreen;

    public bool isDone => state == "idle" && gem != null;
}

public class UpgradeGemData
{
    public int coins = -1;
    public int dust = -1;
    public int new_lvl;
    public int id;

    public bool isDone => new_lvl != 0;
}

/// <summary>Answer to merging two gems. If it fails, both lose levels.</summary>
public class MergeGemData
{
    public int coins = -1;
    public int dust = -1;
    public string merge = "";
    public GemItemData? gem;
    public ScrollMergeData? scroll;
    public int sub_level;
    public int idFirst;
    public int idSecond;
    public bool doNotShowScreen;

    public bool IsSucces => merge == "success";

    public bool IsFailed => merge == "failed";

    /// <summary>Id of the gem that disappears after a successful merge.</summary>
    public int DeleteGemId => gem?.id == idFirst ? idSecond : idFirst;
}

/// <summary>Rarity of the scroll that was used, and number left of it.</summary>
public class ScrollMergeData
{
    public string key = "";
    public int value;
}

/// <summary>Answer to turning a gem into dust.</summary>
public class GemDiffuseData
{
    public int dust_add;
    public bool done;
    public int id;
}
