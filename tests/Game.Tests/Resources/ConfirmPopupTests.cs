using Engine;

namespace Game.Tests;

public class ConfirmPopupTests : ScreenTest
{
    [Theory]
    [InlineData(0, 0, "Yes")]
    [InlineData(30, 5, "30")]
    [InlineData(0, 5, "5")]
    public void The_button_that_agrees_shows_the_price(int coins, int ruby, string shown)
    {
        var done = 0;
        const string question = "Leave the clan? You lose your place in the chest.";
        Screens.Open(PopupType.CONFIRM, new ConfimOpenData(question, () => done++, coins, ruby));
        Frames(15);
        Pictures.Save($"ui/confirm {shown}");

        var dialog = Screens.GetPopup<ConfirmPopup>()!;
        Assert.Equal("Are you sure?", dialog.titleText!.Text);
        var buttons = dialog.Node.FindAllBelow<Button>().Where(static button => button.Node.IsShown);
        var agree = Assert.Single(buttons, button => button.Node.FindAllBelow<Label>().Exists(label => label.Text == shown));
        Tap(agree.Node);
        Assert.Equal(1, done);
        Assert.False(dialog.Exists);
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_second_question_replaces_the_first_and_can_be_refused()
    {
        Screens.Open(PopupType.CONFIRM, new ConfimOpenData("One?", () => Assert.Fail("refused")));
        Screens.Open(PopupType.CONFIRM, new ConfimOpenData("Two?", () => Assert.Fail("refused"), title: "Again"));
        var dialog = Screens.GetPopup<ConfirmPopup>()!;
        Assert.Equal(("Again", "Two?"), (dialog.titleText!.Text, dialog.descrText!.Text));
        Tap(dialog.Node.Find("Close")!);
        Assert.False(dialog.Exists);
    }
}
