using Engine;

namespace Game.Tests;

public class DontDestroyMonoTests : EngineTest
{
    public class Keeper : DontDestroyMono<Keeper>
    {
        public Keeper? Seen;

        protected override void OnCreate()
        {
            base.OnCreate();
            Seen = Instance;
        }
    }

    public override void Dispose()
    {
        DontDestroyMono.DestroyAll();
        base.Dispose();
    }

    [Fact]
    public void The_first_use_creates_the_instance_which_survives_the_scene()
    {
        var keeper = Keeper.Instance;

        Scenes.Current.Destroy();

        Assert.Same(keeper, Keeper.Instance);
        Assert.Same(keeper, keeper.Seen);
        Assert.Single(Scenes.Root.FindAllBelow<Keeper>());
        Assert.Equal(typeof(Keeper).FullName, keeper.Node.Name);
    }

    [Fact]
    public void The_first_one_that_a_scene_contains_becomes_the_instance()
    {
        var placed = new Node("placed", Scenes.Current).Add<Keeper>();
        var second = new Node("second", Scenes.Current).Add<Keeper>();

        Assert.Same(placed, Keeper.Instance);
        Assert.True(Scenes.Persistent.IsAbove(placed.Node) && Scenes.Persistent.IsAbove(second.Node));
        second.Node.Destroy();
    }

    [Fact]
    public void After_a_restart_there_is_a_new_instance()
    {
        var old = Keeper.Instance;
        DontDestroyMono.DestroyAll();
        Assert.False(old.Exists);
        Assert.NotSame(old, Keeper.Instance);
    }
}
