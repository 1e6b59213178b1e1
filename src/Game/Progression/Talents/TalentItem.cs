using Engine.Art;

namespace Game;

/// <summary>A talent's badge, with a dot for each level.</summary>
public class TalentItem : Component
{
    public Image? icon;
    public Image? background;
    public Node? switchLocked;
    public Node? switchSelected;

    /// <summary>Shown from the first level on.</summary>
    public Node? switchActive;

    public Node? levelsPanel;

    /// <summary>The dot of a level. Its child "Active" is shown if the level is reached.</summary>
    public Template? dot;

    public IReadOnlyList<Node> levels => levelsPanel?.Children ?? [];

    public bool active { get => switchActive is { Active: true }; set => switchActive?.Active = value; }

    public bool locked { get => switchLocked is { Active: true }; set => switchLocked?.Active = value; }

    public bool selected { get => switchSelected is { Active: true }; set => switchSelected?.Active = value; }

    public int level
    {
        get;
        set
        {
            field = value;
            updateLevel(value);
        }
    }

    public void updateSlot(TalentData talent, int level, bool locked)
    {
        background?.Sprite = Assets.Sprite("sprites/Talents/talent_" + talent.type);
        icon?.Sprite = Assets.Sprite("sprites/Talents/" + talent.keyword);
        dot?.Repeat(levelsPanel!, talent.values_arr.Length);
        this.locked = locked;
        this.level = level;
    }

    private void updateLevel(int level)
    {
        foreach (var (index, reached) in levels.Index())
            reached.Child("Active")?.Active = level > index;
        levelsPanel?.Active = level > 0;
        active = level > 0;
    }
}

/// <summary>The progress towards the next talent point, which is put together from pieces.</summary>
public class TalentPcsPanel : Component
{
    public LocalizedText? descrText;
    public Node? progressBar;

    public int tal_pcs
    {
        get;
        set
        {
            field = value;
            updateData();
        }
    }

    public void updateData() => Misc.setProgress(progressBar, tal_pcs, AppSettings.global.tal_pcs_in_tal_pts);

    protected override void OnStart()
    {
        descrText?.setValue(AppSettings.global.tal_pcs_in_tal_pts.ToString());
        updateData();
    }
}
