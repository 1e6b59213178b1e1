namespace Engine.Tests.Tree;

/// <summary>Nodes moved by fixed steps are drawn on their way, except for those that have just appeared.</summary>
public class SmoothingTests : EngineTest
{
    [Fact]
    public void Nodes_that_appear_in_a_step_are_not_moved_gradually()
    {
        var stage = new Node("stage", Root) { X = 500 };
        var (hidden, walker) = (new Node("hidden", Root) { X = -300, Active = false }, new Node("walker", Root) { X = -300 });
        Node? made = null;
        var step = Root.Add<Step>();
        step.Work = () =>
        {
            made = new Node("made", Root) { X = 300, Scale = 2 };
            hidden.Active = true;
            hidden.X = 300;
            walker.X = -200;
            stage.Add(walker);
            walker.X = 100;
        };
        // The fixed step lies in the middle between the two frames.
        Frames(1, 0.03);

        Assert.Equal((300, 2), (made!.WorldPosition.X, made.LocalMatrix.M11));
        Assert.Equal(300, hidden.WorldPosition.X);
        Assert.Equal(600, walker.WorldPosition.X);

        step.Work = () => made.X += 100;
        Frames(1, 0.02);
        Assert.Equal(350, made.WorldPosition.X, 0.1f);
    }

    [Fact]
    public void Moving_a_node_between_steps_does_not_disturb_its_movement_by_steps()
    {
        var jumper = new Node("jumper", Root);
        Root.Add<Step>().Work = () => jumper.X += 12;
        Frames(6);
        for (var i = 0; i < 12; i++)
        {
            var last = jumper.WorldPosition.X;
            Frames(1);
            jumper.Y += 5;
            Assert.Equal((10, jumper.Y), (MathF.Round(jumper.WorldPosition.X - last, 2), jumper.WorldPosition.Y));
        }
    }

    private sealed class Step : Component
    {
        public Action Work { get; set; } = static () => { };

        protected override void OnFixedUpdate() => Work();
    }
}
