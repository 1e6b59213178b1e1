using Game.Hero;

namespace Game.Social;

public class TopDailyPlayerData
{
    public int id;
    public string nick = "";
    public string country = "";
    public string skin = "gorvin";
    public List<CharacterItemData>? items;
    public SlotsData? slots;
}
