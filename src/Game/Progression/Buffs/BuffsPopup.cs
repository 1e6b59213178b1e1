namespace Game;

/// <summary>All powers of a hero.</summary>
public class BuffsPopup : Popup
{
    public Node buffsList = null!;
    public Template buffIcon = null!;

    protected override string ScreenName => "BuffsListPopup";

    public override void OnShow()
    {
        BuffIcon.Fill(buffsList, buffIcon, popupData?.Get<ForeverBuffsOpenData>()?.amp_data ?? "");
        ShrinkToFit(buffsList);
    }
}
