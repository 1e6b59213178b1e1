using System.Numerics;

namespace Engine.Tests.Ui;

public class ScrollTests : EngineTest
{
    private readonly Scroll scroll;
    private readonly Node list;
    private int clicks;

    public ScrollTests()
    {
        scroll = new Node("scroll", Root) { Width = 200, Height = 300 }.Add<Scroll>();
        list = new Node("list", scroll.Node);
        list.Add<Column>();
        for (var i = 0; i < 10; i++) new Node($"row{i}", list) { Height = 100 }.Add<Button>().Click.Add(() => clicks++);
    }

    [Fact]
    public void A_drag_on_a_row_moves_the_list_and_is_no_click()
    {
        Pointer.Press(new Vector2(0, -50));
        for (var y = -50; y <= 100; y += 10)
        {
            Pointer.Move(new Vector2(0, y));
            Frames(1);
        }
        var held = scroll.Offset;
        Pointer.Release(new Vector2(0, 100));
        Frames(10);

        Assert.InRange(held, 130, 160);
        Assert.True(scroll.Offset > held, "it goes on after a throw");
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void Pulled_over_its_end_it_comes_back_and_never_beyond()
    {
        scroll.Offset = 2000;
        Frames(120);
        Assert.Equal(700, scroll.Offset);
        list.Child("row0")!.Destroy();
        Frames(1);
        Assert.Equal(600, scroll.Offset);
        Pointer.Move(new Vector2(0, 0));
        Pointer.Wheel(100);
        Assert.Equal(0, scroll.Offset);
    }

    [Fact]
    public void Rows_outside_the_view_take_no_clicks()
    {
        Pointer.Press(new Vector2(0, -200));
        Pointer.Release(new Vector2(0, -200));

        Assert.Equal(0, clicks);
    }
}
