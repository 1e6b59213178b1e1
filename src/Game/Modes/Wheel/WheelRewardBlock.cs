namespace Game;

/// <summary>The prize comes out of the wheel, is admired, and flies to where it is counted.</summary>
public class WheelRewardBlock : Component
{
    /// <summary>Seconds until the prize has been seen.</summary>
    public const float ShowTime = 1.5f;

    public Template rewardItem = null!;
    public FlyingAwards air = null!;

    /// <summary>The resources in the header, by their names.</summary>
    public Node resources = null!;

    protected override void OnCreate() => this.Listen<WheelEventParam>("onEventWheel", news =>
    {
        if (news is { name: "spinStart" }) Node.DestroyChildren();
        else if (news is { name: "spinEnd", spinData: { win_value: >= 0 } won }) showAward(won);
    });

    private void showAward(SpinWheelData won)
    {
        var item = rewardItem.Create<WheelRewardItem>(Node)!;
        item.Show(won);
        Run(async steps =>
        {
            await steps.RealSeconds(ShowTime);
            if (item.Exists) air.Fly(won.win_key, item.Node, resources.Child(Misc.UppercaseFirst(won.win_key)), 8);
        });
    }
}

/// <summary>A prize with its name and its amount.</summary>
public class WheelRewardItem : Component
{
    public LocalizedText nameText = null!;
    public Label valueText = null!;
    public AwardImage award = null!;

    public void Show(SpinWheelData won)
    {
        nameText.setKey("Item." + Misc.UppercaseFirst(won.win_key));
        valueText.Text = "+" + Misc.amountText(won.win_value);
        valueText.Node.Active = won.win_key != "chest";
        award.data = new() { type = won.win_key, value = won.chest };
    }
}
