using Engine;

namespace Game.Tests;

public class CharacterChooseTests : ScreenTest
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
}
