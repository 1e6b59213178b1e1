using Engine;
using Game.Ui;

namespace Game.Tests.Ui;

public class KitTests : EngineTest
{
    private readonly GameFiles files = new();

    public KitTests() => Layouts.Use(Path.Combine(AppContext.BaseDirectory, "content", "layouts"), typeof(Popup).Assembly);

    [Fact]
    public void Every_piece_of_the_kit_looks_right_in_every_window()
    {
        var kit = Layouts.Read("Kit", File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Ui", "Kit.xml")))!.Create(Root);
        Pictures.SaveAllShapes("kit/kit");
        Assert.Empty(Problems);
    }

    public override void Dispose()
    {
        files.Dispose();
        base.Dispose();
    }
}
