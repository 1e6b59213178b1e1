namespace Game.Progression;

/// <summary>Counters of the wallet, under the wallet's own names.</summary>
public class WorkshopPartsData
{
    public int parts_common;
    public int parts_uncommon;
    public int parts_rare;
    public int parts_epic;
    public int parts_legendary;
    public int gorvinium;
}
