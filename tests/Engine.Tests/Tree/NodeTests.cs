using System.Numerics;

namespace Engine.Tests.Tree;

public class NodeTests : EngineTest
{
    [Fact]
    public void A_destroyed_node_is_gone_for_everybody_at_once_but_keeps_its_name()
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
    public void Look_ups_find_hidden_nodes_in_child_order_and_go_back_from_dead_ends()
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
    public void Components_are_told_of_their_life_in_order()
    {
        var calls = new List<string>();
        var parent = new Node("parent", Root) { Active = false };
        var told = parent.Add(new Teller { Calls = calls });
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
    public void A_component_that_fails_does_not_stop_the_others()
    {
        Root.Add<Failing>();
        var calls = new List<string>();
        Root.Add(new Teller { Calls = calls });
        Frames(1);

        Assert.Contains("update", calls);
        Assert.Contains(Problems, problem => problem.Contains("broken"));
    }

    [Fact]
    public void Moving_to_another_parent_keeps_the_place_on_the_screen()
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

    private sealed class Teller : Component
    {
        public required List<string> Calls { get; init; }

        protected override void OnCreate() => Calls.Add("create");

        protected override void OnEnable() => Calls.Add("enable");

        protected override void OnStart() => Calls.Add("start");

        protected override void OnUpdate() => Calls.Add("update");

        protected override void OnFixedUpdate() => Calls.Add("fixed");

        protected override void OnDisable() => Calls.Add("disable");

        protected override void OnDestroy() => Calls.Add("destroy");
    }

    private sealed class Failing : Component
    {
        protected override void OnUpdate() => throw new InvalidOperationException("broken");
    }
}
