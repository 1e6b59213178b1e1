using Game.Ui;

namespace Game.Social;

public class ClanDataEventParam : ISimpleEventParam
{
    public ClanData? clanData;
}
