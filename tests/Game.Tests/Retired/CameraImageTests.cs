using Engine;

namespace Game.Tests;

public class CameraImageTests : ScreenTest
{
    [Fact]
    public void A_new_model_replaces_the_old_one_also_in_a_list_that_scrolls()
    {
        const string panel = """<CameraImage width="160" height="200" cameraSize="3" path="models/gorvin" />""";
        var screen = Layouts.Read("test", $"""
            <Popup inset="0"><Scroll width="700" height="300"><Grid columns="4" gap="8">
            {string.Concat(Enumerable.Repeat(panel, 8))}
            </Grid></Scroll></Popup>
            """)!.Create(Root);
        var panels = screen.FindAllBelow<CameraImage>();
        panels[1].setPrefab("models/gorvin_f");
        panels[2].setPrefab("models/gorvin");
        panels[3].setPrefab("");
        Assert.Equal([1, 1, 1, 0], panels.Take(4).Select(panel => panel.cameraContent.Children.Count));
        var copy = panels[1].Node.Copy().Get<CameraImage>()!;
        Assert.Same(copy.cameraItem, Assert.Single(copy.cameraContent.Children));
        copy.Node.Destroy();
        panels[4].Node.Opacity = 0.5f;
        screen.FindBelow<Scroll>()!.Offset = 60;
        Pictures.Save("ui/models");
        Assert.Empty(Problems);
    }
}
