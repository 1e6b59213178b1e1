using Game.Core;

namespace Game.Progression;

/// <summary>The gem sockets of an item.</summary>
public class GemsItemMaxSockets
{
    public int common;
    public int uncommon;
    public int rare;
    public int epic;
    public int legendary;
    public int alien;

    public int GetCount(string rarity) => this.GetValue<int>(rarity);
}
