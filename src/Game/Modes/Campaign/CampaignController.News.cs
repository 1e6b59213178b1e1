namespace Game;

/// <summary>The moment after a won fight: stars land, the chest opens, and the hero goes on to the next level.</summary>
public partial class CampaignController
{
    private const float Pace = 260;
    private const float HeroSize = 0.27f;

    /// <summary>What the map has shown last, and whose it was.</summary>
    private static (int Player, int Round, List<CampaignItemData> Entries) seen;

    private readonly Character hero = new();
    private Node walker = new("Hero");
    private News? news;
    private Steps? arrival;

    /// <summary>What the map has been put to; the player may have moved it since.</summary>
    private Node? putTo;

    /// <param name="Level">What was won.</param>
    /// <param name="Before">The levels as they were before.</param>
    private sealed record News(CampaignItem Level, List<CampaignItemData> Before);

    private void FindNews()
    {
        var entries = CampaignData.data ??= [];
        var old = seen;
        seen = (AppData.myId, CampaignData.timemachine, [.. entries.Select(Copy)]);
        news = null;
        if (old.Player != seen.Player || old.Round != seen.Round || old.Entries == null) return;
        var won = entries.FindLast(entry => old.Entries.Find(before => before.key == entry.key) is { } before
            && (entry.stars > before.stars || (entry.finished && !before.finished)));
        if (won != null && CampaignItems.Find(level => level.id == won.key) is { } level) news = new News(level, old.Entries);

        static CampaignItemData Copy(CampaignItemData entry) => new()
        {
            key = entry.key,
            stars = entry.stars,
            finished = entry.finished,
            can_play = entry.can_play,
        };
    }

    /// <summary>Where the hero waits; bosses take more room.</summary>
    private float PlaceBefore(CampaignItem level) => episodes[level.episode].PlaceOf(level.id) - (level.boss ? 100 : 72);

    /// <summary>Puts the hero there, in what he wears now.</summary>
    private void Wait(CampaignItem level)
    {
        var (place, data) = (episodes[level.episode], AppData.profileData);
        place.landmarks.Add(walker);
        place.Put(walker, PlaceBefore(level));
        hero.DownloadTask(data.profile.skin, walker, HeroSize, data.player_params.slots, PetSlotTypes.ui, data.skins);
        hero.anim?.Event.Set(SoundManager.PlayCue);
        hero.anim?.Set("walk", 0);
    }

    /// <summary>Each time the map is seen it goes on with what is still to be told.</summary>
    private void Arrive()
    {
        // The hero may have been on his way when the map was hidden.
        if (news == null) ShowProgress();
        Wait(currentCampaignItem ?? currentItem!);
        var mark = marks[(news?.Level ?? currentCampaignItem ?? currentItem!).id].Node;
        // Who comes back from looking at an opponent finds the map as he left it.
        var isNew = putTo != mark;
        if (isNew) scroller.scrollToCurrent(mark, setImmediately: true);
        arrival?.Stop();
        arrival = Run(async steps =>
        {
            // Something else may cover the map before it has got there.
            if (isNew) await steps.FrameEnd();
            putTo = mark;
            if (news != null) await LandStars(steps, news.Level);
            OpenChest();
            // Until it is open the map is hidden, and begins here again when it comes back.
            while (PopupManager.Instance.GetDataPopup(PopupType.ITEM_SCREEN) != null) await steps.NextFrame();
            if (news != null) await GoOn(steps);
            ShowGuide();
        });
    }

    private async Task LandStars(Steps steps, CampaignItem level)
    {
        var mark = marks[level.id];
        var (stars, had) = (Entry(level)?.stars ?? 0, news!.Before.Find(entry => entry.key == level.id)!);
        await steps.Seconds(0.5);
        for (; had.stars < stars && had.stars < mark.stars.Count; had.stars++)
        {
            mark.Land(had.stars);
            await steps.Seconds(0.18);
            soundManager?.Play("Item_get");
            await steps.Seconds(0.2);
        }
    }

    /// <summary>Shows once what is in the chest of the last win.</summary>
    private void OpenChest()
    {
        if (CampaignData.chest_items is { Count: > 0 }) ItemScreen.Reveal(CampaignData, "Campaign", "Award");
        CampaignData.chest_items = null;
    }

    private async Task GoOn(Steps steps)
    {
        var (from, ready) = (currentCampaignItem, marks.Values.Where(static mark => mark.isReady).ToList());
        news = null;
        ShowProgress();
        if (currentCampaignItem is { } next && from != null && next != from) await Walk(steps, from, next);
        foreach (var mark in marks.Values.Where(mark => mark.isReady && !ready.Contains(mark))) mark.Pop();
    }

    private async Task Walk(Steps steps, CampaignItem from, CampaignItem next)
    {
        var place = episodes[next.episode];
        scroller.scrollToCurrent(marks[next.id].Node, setImmediately: false);
        if (next.episode != from.episode) place.LiftFog();
        var goal = PlaceBefore(next);
        place.landmarks.Add(walker);
        // It opens when he is there.
        marks[next.id].Show(null);
        hero.anim?.Set("walk", 1);
        for (var way = goal - place.Step; way < goal; way += Pace * Time.Delta)
        {
            place.Put(walker, way);
            place.trail.walked = way;
            await steps.NextFrame();
        }
        place.trail.walked = place.PlaceOf(next.id);
        putTo = marks[next.id].Node;
        hero.anim?.Set("walk", 0);
        marks[next.id].Show(Entry(next));
    }
}
