using Engine;

namespace Game.Tests.Ui;

public class KitTests : EngineTest
{
    public KitTests() => Layouts.Use(Path.Combine(AppContext.BaseDirectory, "content", "layouts"));

    [Fact]
    public void Every_piece_of_the_kit_looks_right_in_every_window()
    {
        var kit = Layouts.Read("Kit", File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Ui", "Kit.xml")))!.Create(Root);
        Pictures.SaveAllShapes("kit/kit");
        Assert.Empty(Problems);
    }
}
