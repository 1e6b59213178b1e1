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
