using Engine.Art;

namespace Game;

/// <summary>The card of a key for the mine, with the rewards that it adds there.</summary>
public class KeyCollectScreen : ItemCollectScreen
{
    public Node awardsContainer = null!;
    public Template awardPrefab = null!;

    /// <summary>"silver", "gold", "diamond", "onix" or "fire".</summary>
    public string keyRarity
    {
        set
        {
            rarity = value;
            itemIcon = Assets.Sprite("sprites/icons/Keys/keys_" + value);
            awardsContainer.DestroyChildren();
            foreach (var reward in AppSettings.gems.mine_keys_rewards.GetRewards(value))
                awardPrefab.Create<ValuePad>(awardsContainer)?.stringData = reward;
        }
    }
}
