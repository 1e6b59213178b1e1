using Game.Ui;

namespace Game.Shop;

/// <summary>"onPremiumChange": the seconds of premium left.</summary>
public class PremiumEventParam : ISimpleEventParam
{
    public int exp_time;
}
