namespace Game;

/// <summary>The chest that the clan fills together: how full it is, what comes next, and the way to open it.</summary>
public class ClansPageChest : Component
{
    /// <summary>How chests are seen that the clan hasn't got yet.</summary>
    private const float Faint = 0.45f;

    private string shownChest = "";

    /// <summary>Until the next chest begins to fill.</summary>
    public Node waitSign = null!;

    public TimerItem waitTimer = null!;

    /// <summary>How far the chest is.</summary>
    public Node progressSign = null!;

    public TimerItem fillTimer = null!;
    public Node progressBar = null!;
    public Label progressText = null!;
    public LocalizedText unlockText = null!;

    /// <summary>No level has been reached.</summary>
    public Node lockedSign = null!;

    public Node readySign = null!;

    /// <summary>Where the chest stands that waits for the player, or else the one that fills.</summary>
    public Node chestPlace = null!;

    /// <summary>How rare the things in the ready chest may be.</summary>
    public Node chances = null!;

    public Template chanceItem = null!;

    public Node levelsButton = null!;

    /// <summary>Every level of the chest that fills: its "Picture", and "Reached".</summary>
    public Node levelsContainer = null!;

    public Template levelItem = null!;

    private static ClanChestData chest => AppData.profileData.clan.chest;

    /// <summary>The level of the chest that is seen.</summary>
    private static int ShownLevel => chest.complete ? chest.ReadyLevel : Math.Max(1, chest.level);

    public void reloadData() => NetworkController.Instance?.doBackgroundRequest("clanChestData", "clans/chest");

    public void onOpenButtonClick() => NetworkController.Instance?.doRequest("chestData", "clans/chest_collect");

    public void showClanChestsPopup() => PopupManager.Instance.Open(PopupType.CLAN_CHESTS, new ClanChestOpenData { chestData = chest });

    /// <param name="showNext">The level after this one.</param>
    public void showChestInfoPopup(bool showNext) => PopupManager.Instance.Open(PopupType.CHEST_INFO,
        new ChestInfoOpenData { chestType = chest.key + (showNext ? Math.Min(chest.level + 1, chest.levels.Length) : ShownLevel) });

    protected override void OnCreate()
    {
        this.Listen<ClanProfileData>(_ => Show());
        this.ListenToAnswer("chestData", answer =>
        {
            if (answer.Read<Chest>().chest_items is { Count: > 0 }) reloadData();
        });
        this.Listen<NotificationEventParam>("onClanNotification", news =>
        {
            if (news.keyword == "Clan_chest_ready" && Working) reloadData();
        });
        Show();
    }

    private void Show()
    {
        var (fills, waits) = (chest.state == "inprogress", chest.state == "wait");
        waitSign.Active = waits && !chest.complete;
        progressSign.Active = fills;
        readySign.Active = chest.complete;
        lockedSign.Active = fills && chest.level == 0 && !chest.complete;
        // While there is a chest to open, one looks at that.
        levelsButton.Active = unlockText.Node.Active = !chest.complete;
        // What was reached last time is over once it is opened.
        ShowLevels(waits ? 0 : chest.level);
        ShowChest(waitSign.Active ? 0 : chest.level);

        var left = new Countdown(chest.stamp, chest.exp_start).Left;
        waitTimer.updateTime(waits ? left : 0);
        fillTimer.Node.Active = fills;
        fillTimer.updateTime(fills ? Math.Max(1, left) : 0, reloadData);
        if (!fills) return;
        progressText.Text = $"{Misc.amountText(chest.progress[0])} / {Misc.amountText(chest.progress[1])}";
        Misc.setFill(progressBar, (float)chest.progress[0] / Math.Max(1, chest.progress[1]));
        if (chest.level >= chest.levels.Length) unlockText.setKey("Popup.Clan.Label_chest_all_unlocked");
        else unlockText.setKey(chest.level == 0 ? "Popup.Clan.Label_chest_locked" : "Popup.Clan.Label_chest_next_lvl", (chest.level + 1).ToString());
    }

    private void ShowChest(int reached)
    {
        if (chest.key.Length == 0) return;
        var name = chest.key + (waitSign.Active ? 1 : ShownLevel);
        if (name != shownChest)
        {
            shownChest = name;
            chestPlace.DestroyChildren();
            BigChest.Create(name, chestPlace);
        }
        chestPlace.Opacity = reached > 0 || chest.complete ? 1 : Faint;
        if (chest.complete) Misc.ShowChances(name, chances, chanceItem);
    }

    private void ShowLevels(int reached)
    {
        levelsContainer.DestroyChildren();
        for (var level = 1; level <= chest.levels.Length && chest.key.Length > 0; level++)
        {
            var item = levelItem.Create(levelsContainer);
            var picture = item.Child<Image>("Picture")!;
            picture.Sprite = Misc.GetChestSprite(chest.key + level);
            picture.Node.Opacity = level <= reached ? 1 : Faint;
            item.Child("Reached")?.Active = level <= reached;
        }
    }
}
