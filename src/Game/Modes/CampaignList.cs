namespace Game.Modes;

/// <summary>"campaign.json": the levels of the campaign map and of its time-machine variant, in map order.</summary>
public class CampaignList
{
    public List<CampaignItem> items = [];
    public List<CampaignItem> items_tm = [];
}
