namespace Game;

/// <summary>All clans there are, by name, country and whom they take.</summary>
public class ClanSearchPopup : Popup
{
    public ClansList clansList = null!;

    public override void OnLoad()
    {
        clansList.updateData();
        CompleteLoad();
    }
}
