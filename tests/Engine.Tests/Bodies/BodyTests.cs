using Engine.Bodies;

namespace Engine.Tests.Bodies;

public class BodyTests : EngineTest
{
    [Theory]
    [InlineData(BodyKind.Dynamic, 0.5)] // v² / 2f
    [InlineData(BodyKind.Kinematic, 4)]
    [InlineData(BodyKind.Static, 0)]
    public void A_single_push_carries_a_body_as_far_as_its_kind_lets_it(BodyKind kind, float distance)
    {
        var body = new Node("fighter", Root).Add(new Body { Kind = kind, Friction = 4 });
        body.Velocity = -2;
        Frames(100, Time.FixedStep);

        Assert.Equal(-distance, body.Node.X, 0.03f);
    }

    [Fact]
    public void A_velocity_that_is_renewed_each_step_is_kept_and_a_change_of_kind_stops()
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
    }
}
