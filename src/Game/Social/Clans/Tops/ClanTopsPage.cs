namespace Game;

/// <summary>Leaderboards to choose from with two rows of tabs. The chosen one is asked for whenever the page is seen.</summary>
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
    }

    protected override void OnEnable() => updateData();

    protected void updateData()
    {
        if (Working) Load();
    }

    protected abstract void Load();
}
