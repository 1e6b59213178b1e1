using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Tree;

public class NodeTests : EngineTest
{
    [Fact]
    public void A_destroyed_node_is_gone_at_once_but_keeps_its_name()
    {
        var old = new Node("row", Root);
        var part = new Node("part", old);
        Root.DestroyChildren();
        var fresh = new Node("row", Root);

        Assert.Same(fresh, Root.Child("row"));
        Assert.Single(Root.Children);
        Assert.Equal("row", old.Name);
        Assert.Null(old.IfExists());
        Assert.False(part.Exists);
    }

    [Fact]
    public void Searches_find_hidden_nodes_in_child_order_and_try_all_paths()
    {
        var first = new Node("a", Root) { Active = false };
        var second = new Node("a", Root);
        var wanted = new Node("b", second);

        Assert.Same(first, Root.Child("a"));
        Assert.Same(wanted, Root.Child("a/b"));
        Assert.Same(wanted, Scenes.Find("b"));
        Assert.Null(Root.Child("a/c"));
    }

    [Fact]
    public void Component_methods_are_called_in_order()
    {
        var calls = new List<string>();
        var parent = new Node("parent", Root) { Active = false };
        var told = parent.Add(new CallRecorder { Calls = calls });
        Frames(1);
        parent.Active = true;
        Frames(1, 0.02);
        parent.Active = false;
        Frames(1);
        parent.Active = true;
        Frames(1, 0.001);
        parent.Destroy();

        Assert.Equal("create enable start fixed update disable enable update disable destroy", string.Join(' ', calls));
        Assert.Null(told.IfExists());
    }

    [Fact]
    public void An_error_in_a_component_is_logged_once_and_does_not_stop_the_others()
    {
        Root.Add<Failing>();
        var calls = new List<string>();
        Root.Add(new CallRecorder { Calls = calls });
        using var picture = Pictures.Take();

        Assert.Contains("update", calls);
        Assert.Equal(["InvalidOperationException: broken", "InvalidOperationException: torn"], Problems);
    }

    [Fact]
    public void All_components_start_before_any_is_updated()
    {
        var calls = new List<string>();
        new Node("first", Root).Add(new CallRecorder { Calls = calls });
        new Node("second", Root).Add(new CallRecorder { Calls = calls });
        Frames(1);

        Assert.Equal("create enable create enable start start update update", string.Join(' ', calls));
    }

    [Theory]
    [InlineData("create")]
    [InlineData("enable")]
    public void A_node_destroyed_during_a_call_does_not_keep_it_from_its_sibling(string call)
    {
        var parent = new Node { Active = false };
        var (first, second) = (new Node("first", parent), new Node("second", parent));
        first.Attach(new CallRecorder { Calls = [], OnCall = told => first.Exists && told == call ? first.Destroy : null });
        var calls = new List<string>();
        second.Attach(new CallRecorder { Calls = calls });
        Root.Add(parent);
        parent.CreateComponents();
        parent.Active = true;

        Assert.Equal(["create", "enable"], calls);
    }

    [Fact]
    public void Children_of_a_destroyed_node_are_destroyed()
    {
        var gone = new Node("gone", Root);
        gone.Destroy();
        var calls = new List<string>();
        var late = new Node("late", gone);
        late.Add(new CallRecorder { Calls = calls });

        Assert.False(late.Exists);
        Assert.Empty(calls);
    }

    [Fact]
    public void Moving_to_another_parent_keeps_the_position_on_the_screen()
    {
        var left = new Node("left", Root) { X = -100, Rotation = 30, ScaleX = -2, ScaleY = 2 };
        var right = new Node("right", Root) { X = 200, Y = 40, Rotation = -90 };
        var pet = new Node("pet", left) { X = 10, Y = 20, Rotation = 10 };
        var before = pet.ToWorld(new Vector2(7, 3));
        pet.MoveTo(right);

        var after = pet.ToWorld(new Vector2(7, 3));
        Assert.Equal(before.X, after.X, 0.01);
        Assert.Equal(before.Y, after.Y, 0.01);
    }

    /// <summary>A fighter is lit when it is hit, also by what falls from far above.</summary>
    [Fact]
    public void Everything_below_a_lit_node_is_drawn_however_far_away()
    {
        var fighter = new Node("fighter", Root) { Width = 100, Height = 100, Y = -200 };
        new Node("rocket", fighter) { Width = 40, Height = 40, Y = 450 }.Add(new Box { Fill = SKColors.Red });
        fighter.Pose.Light = 1;
        using var picture = Pictures.Take();
        Assert.Equal(SKColors.Red, picture.GetPixel(640, 360 - 250));
    }

    private sealed class CallRecorder : Component
    {
        public required List<string> Calls { get; init; }

        /// <summary>Returns an action to run during the call, or null.</summary>
        public Func<string, Action?>? OnCall { get; init; }

        protected override void OnCreate() => Note("create");

        protected override void OnEnable() => Note("enable");

        protected override void OnStart() => Calls.Add("start");

        protected override void OnUpdate() => Calls.Add("update");

        protected override void OnFixedUpdate() => Calls.Add("fixed");

        protected override void OnDisable() => Calls.Add("disable");

        protected override void OnDestroy() => Calls.Add("destroy");

        private void Note(string call)
        {
            Calls.Add(call);
            OnCall?.Invoke(call)?.Invoke();
        }
    }

    private sealed class Failing : Component
    {
        protected override void OnUpdate() => throw new InvalidOperationException("broken");

        protected internal override void OnDraw(Painter painter) => throw new InvalidOperationException("torn");
    }
}
