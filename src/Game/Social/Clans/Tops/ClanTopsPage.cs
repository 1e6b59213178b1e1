namespace Game;

/// <summary>
/// Base of pages with leaderboards that are chosen by two rows of tabs. The list is loaded whenever the page is shown.
/// </summary>
public abstract class ClanTopsPage : Component
{
    public Tabs topTabs = null!;
    public Tabs areaTabs = null!;

    protected string topType => topTabs.current;

    protected string topSubType => areaTabs.current;

    public void showClansSearchPopup() => PopupManager.Instance.Open(PopupType.CLAN_SEARCH);

    protected override void OnCreate()
    {
        foreach (var row in new[] { topTabs, areaTabs })
        {
            row.switchTo(row.first);
            row.onSwitch = _ => updateData();
        }
        // The player has edited his clan, which may be in the list.
        this.Listen("onClanDataChanged", _ => updateData());
    }

    protected override void OnEnable() => updateData();

    protected void updateData()
    {
        if (IsWorking)
            Load();
    }

    protected abstract void Load();
}
