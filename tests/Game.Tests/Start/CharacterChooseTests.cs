namespace Game.Tests;

public class CharacterChooseTests : ServerTest
{
    [Fact]
    public void The_two_heroes_look_right_in_every_window()
    {
        Screens.Open(PopupType.CHARACTER_CHOOSE);
        Frames(5);
        Pictures.SaveAllShapes("hero/choose");
        Assert.IsType<CharacterChoosePopup>(Screens.GetPopup(PopupType.CHARACTER_CHOOSE));
        Assert.Empty(Problems);
    }

    [Theory]
    [InlineData("ButtonSelectM", "characterChooseMData", "gorvin")]
    [InlineData("ButtonSelectF", "characterChooseFData", "gorvin_f")]
    public void The_choice_is_sent_once(string side, string request, string skin)
    {
        var hero = Open<CharacterChoosePopup>(PopupType.CHARACTER_CHOOSE).Node.Find(side)!.Child("Image")!;
        Tap(hero);
        Tap(hero);
        Until(() => Answers.Count > 0, 0.1);
        Assert.Equal(request, Assert.Single(Answers).name);
        Assert.Equal(["//main/select_skin skin=" + skin], Server.Requests);
    }
}
