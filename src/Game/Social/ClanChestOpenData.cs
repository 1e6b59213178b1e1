using Game.Ui;

namespace Game.Social;

public class ClanChestOpenData : OpenDataPopup
{
    public ClanChestData? chestData;
}
