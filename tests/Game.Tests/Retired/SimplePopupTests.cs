using Engine;

namespace Game.Tests;

public class SimplePopupTests : ScreenTest
{
    [Theory]
    [InlineData("", "Show Show Close")]
    [InlineData("hero/items", "Init Close")]
    public void Its_states_are_announced(string request, string expected)
    {
        var states = new List<string>();
        EventManager.StartListening("onPopupOpen", param => states.Add(((PopupEventParam)param!).state.ToString()));
        var screen = Layouts.Read("test", $"<SimplePopup requestUrl='{request}' />")!.Create(Scene).Get<SimplePopup>()!;
        Frames(2);
        screen.closePopup();
        Assert.Equal(expected, string.Join(' ', states));
        Assert.False(screen.Exists);
    }
}
