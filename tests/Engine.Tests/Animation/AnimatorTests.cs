using Engine.Animation;

namespace Engine.Tests.Animation;

public sealed class AnimatorTests : EngineTest
{
    private readonly List<string> heard = [];

    [Theory]
    [InlineData(1, 1, 1 / 60.0)]
    [InlineData(3, 1, 1 / 60.0)]
    [InlineData(3, 3, 1 / 60.0)]
    [InlineData(4, 3, 0.25)]
    public void Events_are_raised_once_and_in_order_at_any_frame_rate(int hits, float speed, double frame)
    {
        var animator = Make("""
            clip idle 1 loop
            clip strike 0.9 for hit_*
              at 0 start
              at 0.9 animationFinish
              at 0.3 attack
              repeat 0.3 0.5
              at 0.4 playSound Hit Slash
              at 0.5 attack
              at 0.6 end
            """);
        animator.Strikes = new Dictionary<string, Strike> { ["hit_twist"] = new(hits) };
        animator.Speed = speed;
        animator.Set("hit_twist", true);
        Frames(1);
        Assert.Equal(0.5f + 0.2f * hits, animator.Length, 0.001f);
        Frames((int)(2 / speed / frame) + 1, frame);

        var further = string.Concat(Enumerable.Repeat("|playSound Hit Slash|attack", hits - 1));
        Assert.Equal($"start|attack{further}|end|animationFinish", string.Join('|', heard));
        Assert.Equal("idle", animator.State);
        Assert.Empty(Problems);
    }

    [Fact]
    public void Paused_nodes_stop_idle_clips_but_finish_others()
    {
        var animator = Make("""
            clip idle 1 loop
              at 0.5 playSound Step
            clip wave 0.5
              at 0.4 end
            """);
        animator.Node.PausesAnimations = true;
        Frames(120);
        Assert.Empty(heard);
        animator.Trigger("wave");
        Frames(120);
        Assert.Equal(("end", "idle"), (string.Join('|', heard), animator.State));
        animator.Node.PausesAnimations = false;
        Frames(40);
        Assert.Contains("playSound Step", heard);
    }

    [Fact]
    public void Numbers_choose_the_idle_clip_and_triggers_interrupt_it()
    {
        var animator = Make("""
            clip idle 1 loop
            clip walk 1 loop when walk=1
            clip walk_rage 1 loop when walk=1 rage=1
            clip strike 0.2 for hit_*
            clip hit_drone 0.2 for hit_drone_*
            clip win 0.2 for push when win=1
            clip lose 0.2 for push
            clip lvl_up 0.2
            clip defeat 0.2 stay
            clip stopAll 0
            """);
        Assert.Equal("idle", animator.State);

        animator.Set("rage", 1);
        animator.Set("walk", 1);
        Assert.Equal("walk_rage", animator.State);
        AssertStarts("hit_kick", "strike");
        AssertStarts("hit_drone_ice", "hit_drone");
        AssertStarts("push", "lose");
        AssertStarts("lvl up", "lvl_up");
        Frames(20);
        Assert.Equal("walk_rage", animator.State);

        animator.Set("win", 1);
        animator.Trigger("push");
        Assert.Equal("win", animator.State);
        animator.Trigger("defeat");
        Frames(60);
        Assert.Equal("defeat", animator.State);
        animator.Trigger("stopAll");
        Frames(2);
        Assert.Equal("walk_rage", animator.State);

        void AssertStarts(string trigger, string clip)
        {
            animator.Set(trigger, true);
            Assert.Equal(clip, animator.State);
        }
    }

    [Fact]
    public void A_trigger_repeated_in_every_frame_starts_its_clip_once()
    {
        var animator = Make("""
            clip bonus_away 0.5
              at 0.1 start
              at 0.5 dead
            """);
        for (var i = 0; i < 60; i++)
        {
            animator.Trigger("bonus_away");
            Frames(1);
        }
        Assert.Equal(["start", "dead"], heard);

        Frames(10);
        animator.Trigger("bonus_away");
        Frames(20);
        Assert.Equal(["start", "dead", "start"], heard);
    }

    [Fact]
    public void Clips_change_only_the_pose_and_fade_into_each_other()
    {
        var animator = Make("""
            clip idle 1 loop
              arm turn 0:0 0.5:-10 1:0
            clip strike 0.5
              arm turn 0:90 0.5:90
              arm opacity 0:0.5
              arm open 0:0.3
            layer sea 0
            clip sway 1 loop layer sea
              arm x 0:10
            """, "arm");
        var arm = animator.Node.Child("arm")!;
        arm.Rotation = 5;
        var last = arm.Pose.Rotation;
        var longest = 0f;
        animator.Trigger("strike");
        for (var i = 0; i < 60; i++)
        {
            Frames(1);
            longest = Math.Max(longest, Math.Abs(arm.Pose.Rotation - last));
            last = arm.Pose.Rotation;
            if (i == 15)
                // An eye that is nearly closed is hidden.
                Assert.Equal((90, 0.5f, 0), (arm.Pose.Rotation, arm.Pose.Opacity, arm.Pose.ScaleY));
        }
        Assert.InRange(longest, 1, 25);
        Assert.Equal((1, 5), (arm.Pose.Opacity, arm.Rotation));
        Assert.Equal(0, arm.Pose.X);
        animator.SetWeight("sea", 0.5f);
        Frames(1);
        Assert.Equal(5, arm.Pose.X);
    }

    [Fact]
    public void Showing_a_node_again_restarts_its_clips_unless_they_keep_their_state()
    {
        const string clips = """
            clip ready 1 loop when state=2
              at 0.5 half
            clip grow 0.2
              . scale 0:0.5 0.2:1
              . shown 0:1 hold 0.2:0
            """;
        var figure = Make(clips);
        figure.KeepsState = true;
        figure.Set("state", 2);
        Frames(25);
        figure.Node.Active = false;
        Frames(100);
        figure.Node.Active = true;
        Frames(10);
        Assert.Equal(["half"], heard);

        // A clip may be started before the node is shown.
        Root.Active = false;
        var late = Make(clips);
        late.KeepsState = true;
        late.Play("grow");
        Root.Active = true;
        Assert.Equal("grow", late.State);

        var dialog = Make(clips);
        dialog.Opening = "grow";
        for (var round = 0; round < 2; round++)
        {
            dialog.Node.Active = false;
            dialog.Node.Active = true;
            Assert.Equal(0.5f, dialog.Node.Pose.ScaleX);
            Frames(14);
            Assert.False(dialog.Node.Active);
        }
    }

    [Fact]
    public void A_running_animation_allocates_nothing()
    {
        var animator = Make("""
            clip idle 0.3 loop
              arm turn 0:0 0.2:-10 0.3:0
              at 0.1 breath
            clip strike 0.2
              arm x 0:0 0.1:4 0.2:0
            """, "arm");
        animator.Event.Clear();
        Play();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play();

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Play()
        {
            for (var i = 0; i < 100; i++)
            {
                if (i % 20 == 0)
                    animator.Trigger("strike");
                GameLoop.Frame(0.02);
            }
        }
    }

    [Fact]
    public void A_part_stays_visible_while_its_first_clip_fades_in()
    {
        var animator = Make("""
            clip wave 1 loop when wave=1 layer arms fade 0.5
              arm  turn  0:10
            """, "arm");
        Frames(2);
        animator.Set("wave", 1);
        Frames(1);
        Assert.Equal(1, animator.Node.Child("arm")!.Pose.ScaleX);
    }

    private Animator Make(string clips, params string[] parts)
    {
        ClipSet.Use(name => name == "test" ? clips : null);
        var node = new Node("figure", Root);
        foreach (var part in parts)
            _ = new Node(part, node);
        var animator = node.Add(new Animator { Clips = "test" });
        animator.Event.Add(told => heard.Add($"{told.Name} {told.Text}".Trim()));
        return animator;
    }
}
