namespace Game;

/// <summary>Searches all clans by name, country, type and level.</summary>
public class ClanSearchPopup : Popup
{
    public ClansList clansList = null!;

    public override void OnLoad()
    {
        clansList.updateData();
        CompleteLoad();
    }
}
