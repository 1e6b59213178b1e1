using Engine.Animation;

namespace Engine.Tests.Animation;

public sealed class ClipFileTests : EngineTest
{
    private readonly Dictionary<string, string> files = [];

    public ClipFileTests() => ClipSet.Use(files.GetValueOrDefault);

    [Fact]
    public void A_faulty_line_is_logged_with_its_number_and_the_rest_plays()
    {
        files["test"] = """
            clip idle 1 loop
              arm turn 0:0 often 1:2
              arm x 0:3
              arm colour 0:3 1:4
              at 0.1 hello
              at 7 never
            clip broken
              arm y 0:100 1:100
            jump
            clip strike 0.5 when ever
            clip hit = strike speed 2
            """;
        var animator = Make("test", part: "arm");
        var heard = new List<string>();
        animator.Event.Add(told => heard.Add(told.Name));
        Frames(10);

        var arm = animator.Node.Child("arm")!;
        Assert.Equal((3, 0), (arm.Pose.X, arm.Pose.Y));
        Assert.Equal(["hello"], heard);
        Assert.Equal([2, 4, 6, 7, 9, 10, 11], Problems.Select(problem => int.Parse(problem.Split('(', ')')[1])));
        Assert.StartsWith("test.clips(2): 'often' is not time:value", Problems[0]);
    }

    [Fact]
    public void Own_clips_replace_those_of_used_files_whose_missing_parts_are_ignored()
    {
        files["beast"] = """
            clip push 1 for hit_push*
              tail turn 0:0 1:10
            clip kick 1 for hit_kick*
              tail turn 0:0 1:10
            """;
        files["frog"] = """
            use beast
            clip lick 1 for hit_push*
            """;
        var animator = Make("frog", part: "leg");

        animator.Set("hit_push_far", true);
        Frames(1);
        Assert.Equal("lick", animator.State);
        animator.Set("hit_kick", true);
        Frames(1);
        Assert.Equal("kick", animator.State);
        Assert.Same(ClipSet.Find("frog"), ClipSet.Find("frog"));
        Assert.Empty(Problems);
    }

    [Fact]
    public void Clips_of_another_file_can_be_used_and_run_backwards()
    {
        files["base"] = """
            clip walk 1 loop
              leg x 0:0 linear 1:10
              at 0.25 step
            clip strike 1
            """;
        files["rat"] = """
            use base
            clip idle 1
            clip back = walk speed -2 when walk=-1
            """;
        var animator = Make("rat", part: "leg");
        var steps = 0;
        animator.Event.Add(_ => steps++);
        animator.Set("walk", -1);
        Frames(8);
        Frames(1, 0.25);

        Assert.Equal("back", animator.State);
        Assert.Equal(0.5f, animator.Length);
        Assert.Equal(1, steps);
        Assert.InRange(animator.Node.Child("leg")!.Pose.X, 1, 3);
    }

    private static Animator Make(string clips, string part)
    {
        var node = new Node(clips, Root);
        _ = new Node(part, node);
        return node.Add(new Animator { Clips = clips });
    }
}
