namespace Game;

/// <summary>On the tab of the clan's chest: how long it takes until the chest begins to fill, or that it does.</summary>
public class ClanChestTab : Component
{
    private const int Day = 86400;

    public Node fills = null!;
    public TimerItem timer = null!;

    /// <summary>The chest begins to fill.</summary>
    public Action? onBegin;

    public void updateChest()
    {
        var chest = AppData.profileData.clan.chest;
        var left = new Countdown(chest.stamp, chest.exp_start).Left;
        fills.Active = chest.state == "inprogress";
        timer.Node.Active = chest.state == "wait" && left <= Day;
        timer.updateTime(chest is { state: "wait", stamp: > 0 } ? Math.Max(1, left) : 0, () =>
        {
            OwnClan.Change(static clan => (clan.chest.state, clan.chest.stamp) = ("inprogress", 0));
            onBegin?.Invoke();
        });
    }

    protected override void OnCreate()
    {
        this.Listen<ClanProfileData>(_ => updateChest());
        updateChest();
    }
}
