using Engine;

namespace Game.Tests;

public class CameraImageTests : ScreenTest
{
    [Fact]
    public void Each_of_several_shows_its_own_model_alone_and_a_new_one_replaces_the_old()
    {
        var screen = Layouts.Read("test", $"""
            <Popup inset="0"><Row gap="8" left="0" top="200">
            {string.Concat(Enumerable.Repeat("""<CameraImage width="160" height="200" cameraSize="3" multipleCamera="true" path="models/gorvin" />""", 7))}
            </Row></Popup>
            """)!.Create(Root);
        var panels = screen.AllBelow<CameraImage>();
        Assert.Equal(["Hidden1", "Hidden2", "Hidden3", "Hidden4", "Hidden5", "Hidden6", "Hidden1"], panels.Select(panel => panel.cameraLayer));

        panels[1].setPrefab("models/gorvin_f");
        panels[2].setPrefab("models/gorvin");
        panels[3].setPrefab("");
        Assert.Equal([1, 1, 1, 0], panels.Take(4).Select(panel => panel.cameraContent.Children.Count));
        Assert.Equal("Hidden2", panels[1].cameraItem!.Find("head")!.Layer);
        var copy = panels[1].Node.Copy().Get<CameraImage>()!;
        Assert.Same(copy.cameraItem, Assert.Single(copy.cameraContent.Children));
        copy.Node.Destroy();
        Pictures.Save("ui/models");
        Assert.Empty(Problems);
    }
}
