using Game.Hero;
using Game.Shop;

namespace Game.Ui;

/// <summary>Answer of collecting awards of the wheel and of a tournament season.</summary>
public class CollectedAwardsData
{
    public List<CollectedAwardsItem> awards = [];
    public List<CollectedAwardsItem> rewards = [];
    public int prev_finished;
    public int award_taken;
    public List<OfferData> offers = [];
}
