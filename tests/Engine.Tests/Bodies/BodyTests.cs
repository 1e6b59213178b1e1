using Engine.Bodies;

namespace Engine.Tests.Bodies;

public class BodyTests : EngineTest
{
    [Theory]
    [InlineData(BodyKind.Dynamic, 0.5)] // v² / 2f
    [InlineData(BodyKind.Kinematic, 4)]
    [InlineData(BodyKind.Static, 0)]
    public void The_kind_of_body_decides_how_far_a_push_moves_it(BodyKind kind, float distance)
    {
        var body = new Node("fighter", Root).Add(new Body { Kind = kind, Friction = 4 });
        body.Velocity = -2;
        Frames(100, Time.FixedStep);

        Assert.Equal(-distance, body.Node.X, 0.03f);
    }

    [Fact]
    public void A_body_moves_evenly_in_every_frame_and_stays_in_place_under_a_following_camera()
    {
        var panel = new Node("panel", Root) { Width = 400, Height = 200 };
        var fighter = new Node("fighter", new Node("stage", panel)).Add(new Body { Kind = BodyKind.Kinematic, Velocity = 600 });
        var other = new Node("other", Root).Add(new Body { Kind = BodyKind.Kinematic, Velocity = 600 });
        panel.Add<Camera>();
        panel.Add(new Follow { Followed = fighter.Node });
        Frames(6);
        var last = other.Node.WorldPosition.X;
        for (var i = 0; i < 12; i++)
        {
            Frames(1);
            Assert.Equal(10, other.Node.WorldPosition.X - last, 0.01f);
            Assert.Equal(0, fighter.Node.WorldPosition.X, 0.01f);
            last = other.Node.WorldPosition.X;
        }

        other.Node.X = 5000;
        Assert.Equal(5000, other.Node.WorldPosition.X);
    }

    [Fact]
    public void A_velocity_set_in_each_step_is_kept_and_changing_the_kind_stops_the_body()
    {
        var body = new Node("fighter", Root).Add<Body>();
        for (var i = 0; i < 50; i++)
        {
            body.Velocity = 6;
            Frames(1, Time.FixedStep);
        }
        Assert.Equal(6, body.Node.X, 0.01f);

        body.Kind = BodyKind.Kinematic;
        Frames(50, Time.FixedStep);
        Assert.Equal(6, body.Node.X, 0.01f);

        // Dynamic again, the hero slides a little before he stops.
        (body.Kind, body.Velocity) = (BodyKind.Dynamic, 67);
        Frames(50, Time.FixedStep);
        Assert.InRange(body.Node.X - 6, 3, 10);
    }

    private sealed class Follow : Component
    {
        public Node Followed { get; init; } = null!;

        protected override void OnFixedUpdate() => Node.Get<Camera>()!.Center = new(Followed.X, 0);
    }
}
