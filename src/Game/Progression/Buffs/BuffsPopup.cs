namespace Game;

/// <summary>All powers of a hero.</summary>
public class BuffsPopup : Popup
{
    /// <summary>What the dialog has around them, and how high it may be before they scroll.</summary>
    private const float Frame = 84, Highest = 420;

    public Grid buffsList = null!;
    public Template buffIcon = null!;

    protected override string ScreenName => "BuffsListPopup";

    public override void OnShow()
    {
        BuffIcon.Fill(buffsList.Node, buffIcon, popupData?.Get<ForeverBuffsOpenData>()?.amp_data ?? "");
        Node.Height = MathF.Min(Highest, Frame + buffsList.Measure(buffsList.Node.Parent!.Width).Y);
    }
}
