namespace Game;

public class ClanOpenData : OpenDataPopup
{
    /// <summary>True if the player has just joined or founded the clan.</summary>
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

/// <summary>The clan to edit; null to found a new one.</summary>
public class ClanEditOpenData : OpenDataPopup
{
    public ClanData? clanData;
}

/// <summary>The player's clan and its members.</summary>
public class ClanInfoOpenData : OpenDataPopup
{
    public ClanData? clanData;
    public List<ClanUserData>? clanUsers;
}
