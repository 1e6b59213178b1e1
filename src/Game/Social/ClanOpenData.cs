namespace Game;

public class ClanOpenData : OpenDataPopup
{
    /// <summary>The player has just joined or founded the clan.</summary>
    public bool isOpenNew;
}

public class ClanChestOpenData : OpenDataPopup
{
    public ClanChestData? chestData;
}

public class EnemyClanInfoOpenData : OpenDataPopup
{
    public int idClan;
}

/// <summary>The clan to change; without one a new clan is founded.</summary>
public class ClanEditOpenData : OpenDataPopup
{
    public ClanData? clanData;
}

/// <summary>The player's own clan.</summary>
public class ClanInfoOpenData : OpenDataPopup
{
    public ClanData? clanData;
    public List<ClanUserData>? clanUsers;
}
