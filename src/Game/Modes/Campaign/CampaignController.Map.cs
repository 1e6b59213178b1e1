namespace Game;

/// <summary>How the map is put together from the levels and from what the player has done.</summary>
public partial class CampaignController
{
    public Template episode = null!;

    /// <summary>The marks of the three kinds of level.</summary>
    public Template levelMark = null!;
    public Template bossMark = null!;
    public Template bonusMark = null!;

    private readonly Dictionary<int, CampaingEpisode> episodes = [];
    private readonly Dictionary<string, CampaingTemplate> marks = [];

    /// <summary>The first bonus level that isn't won yet.</summary>
    private CampaingTemplate? firstBonusLevel;

    private void InitPopup(CampaignData campaign)
    {
        CampaignData = campaign;
        timeMachineButton.Node.Active = AssetBundlesController.isUseBandles;
        container.DestroyChildren();
        episodes.Clear();
        marks.Clear();
        foreach (var group in CampaignItems.GroupBy(static level => level.episode))
        {
            var place = episode.Create<CampaingEpisode>(container)!;
            place.Node.Name = $"Episode_{group.Key}";
            place.Init(group.Key, [.. group]);
            place.pass.Active = episodes.Count > 0;
            episodes[group.Key] = place;
            foreach (var level in group) marks[level.id] = place.Add(level, level.boss ? bossMark : level.IsBonus ? bonusMark : levelMark);
        }
        FindNews();
        ShowProgress();
        // The old one has gone with the map.
        walker = new Node("Hero");
    }

    /// <summary>Draws what the player has done; what he has just won only when its turn comes.</summary>
    private void ShowProgress()
    {
        var entries = news?.Before ?? CampaignData.data ?? [];
        starsCollected = entries.Where(static entry => entry.key.StartsWith('C')).Sum(static entry => entry.stars);
        starsText.Text = $"{starsCollected}/{3 * CampaignItems.Count(static level => !level.IsBonus)}";
        (currentItem, currentCampaignItem, firstBonusLevel) = (null, null, null);
        foreach (var level in CampaignItems)
        {
            var entry = entries.Find(entry => entry.key == level.id);
            if (level.IsBonus) entry = ShowStarsNeeded(level, entry, entries);
            marks[level.id].Show(entry);
            if (level.IsBonus)
            {
                if (entry is { finished: false }) firstBonusLevel ??= marks[level.id];
            }
            else if (entry != null)
            {
                currentItem = level;
                if (!entry.finished) currentCampaignItem = level;
            }
        }
        // Who has an answer without levels stands at the beginning.
        currentItem ??= CampaignItems[0];
        foreach (var (number, place) in episodes)
            place.Show(number < currentItem.episode ? CampaignRoad.Length : number > currentItem.episode ? -1 : place.PlaceOf(currentItem.id));
    }

    /// <summary>A bonus level opens with a share of the stars that all main levels before it have.</summary>
    private CampaignItemData ShowStarsNeeded(CampaignItem level, CampaignItemData? entry, List<CampaignItemData> entries)
    {
        if (entry == null) entries.Add(entry = new CampaignItemData { key = level.id, can_play = false });
        var (list, round) = (AppSettings.campaignList, CampaignData.timemachine);
        entry.open_prcnt = list.OpenPercent(level, round, starsCollected);
        entry.stars_need = list.StarsToOpen(level, round) - starsCollected;
        return entry;
    }
}
