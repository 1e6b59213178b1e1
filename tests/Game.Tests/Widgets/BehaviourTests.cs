using System.Numerics;
using Engine;

namespace Game.Tests;

public class BehaviourTests : ScreenTest
{
    [Theory]
    [InlineData(50, -50, true)]
    [InlineData(51, 0, false)]
    [InlineData(0, 51, false)]
    public void A_tap_counts_unless_the_pointer_moves_too_far(float x, float y, bool counts)
    {
        var bonus = new Node("Bonus_1", Scene) { Width = 20, Height = 20 };
        bonus.Add<ButtonClick>();
        Node? tapped = null;
        EventManager.StartListening("onElementClick", param => tapped = ((ElementClickEventParam)param!).sender);
        Pointer.Press(Vector2.Zero);
        Pointer.Release(new(x, y));
        Assert.Equal(counts ? bonus : null, tapped);
    }

    [Fact]
    public void Dragging_a_map_does_not_tap_its_elements()
    {
        var map = Layouts.Read("map", """
            <Scroll width='200' height='200'><Node height='900'><ButtonClick inset='0' /></Node></Scroll>
            """)!.Create(Scene);
        EventManager.StartListening("onElementClick", _ => Assert.Fail("tapped"));
        Frames(1);
        Pointer.Press(Vector2.Zero);
        Pointer.Move(new(0, 30));
        Pointer.Release(new(0, 30));
        Assert.True(map.Get<Scroll>()!.Offset > 0);
    }

    [Fact]
    public void An_effect_flies_to_where_its_target_stood_and_ends()
    {
        var target = new Node("target", Scene) { X = 300 };
        var coin = new Node("coin", Scene);
        coin.Add(new AnimateMoveTo
        {
            moveToThisObject = target,
            animationTime = 1,
            startDelaySec = 0.5f,
            destroyAtFinalDistination = true,
        });
        Frames(20);
        target.X = -300;
        Assert.Equal(0, coin.X);
        Frames(40);
        Assert.InRange(coin.X, 100, 200);
        Frames(40);
        Assert.False(coin.Exists);
    }

    [Theory]
    [InlineData("", 0.5)]
    [InlineData("clips='interface' opening='toast'", 2.6 + 0.5)]
    [InlineData("clips='layouts/Guide/Hand'", 1.1 + 0.5)] // loops
    public void An_effect_ends_after_its_animation_has_played_once(string animation, double seconds)
    {
        var components = animation == "" ? "DestroySelf" : "Animator,DestroySelf";
        var effect = Layouts.Read("effect", $"<Node with='{components}' {animation} delayAfterAnimEnd='0.5' />")!.Create(Scene);
        Frames((int)(seconds * 60) - 2);
        Assert.True(effect.Exists);
        Frames(4);
        Assert.False(effect.Exists);
    }

    [Theory]
    [InlineData(30, 120, -1, "30/120", 25)]
    [InlineData(150, 120, -1, "150", 100)]
    [InlineData(12.5, 0, 0.5, "12.5", 50)]
    public void A_progress_bar_shows_its_numbers_and_their_ratio(
        float current, float needed, float share, string text, float filled)
    {
        var bar = Layouts.Read("bar", "<Bar text='0' width='308' />")!.Create(Scene);
        Misc.setProgress(bar, current, needed, share);
        Assert.Equal(text, bar.Child<Label>("Text")!.Text);
        Assert.Equal(filled * 3, bar.Child("Track/Fill")!.Width, 0.01);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(10, 900)]
    [InlineData(19, 1700)]
    public void A_list_scrolls_until_an_item_is_in_its_middle(int item, float offset)
    {
        var layout = Layouts.Read("list", "<Scroll horizontal='true' width='300' height='100'><Row /></Scroll>")!;
        var list = layout.Create(Scene).Get<Scroll>()!;
        for (var i = 0; i < 20; i++)
            new Node($"{i}", list.Content!) { Width = 100, Height = 50 };
        list.Run(steps => Misc.scrollToItem(steps, list, list.Content!.Children[item]));
        Frames(60);
        Assert.Equal(offset, list.Offset, 0.01);

        list.Offset = 0;
        list.Run(steps => Misc.scrollToItem(steps, list, list.Content!.Children[item], setimmediately: true));
        Frames(1);
        Assert.Equal(offset, list.Offset, 0.01);
    }
}
