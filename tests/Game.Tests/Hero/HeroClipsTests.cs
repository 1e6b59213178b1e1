using Engine;
using Engine.Animation;

namespace Game.Tests;

public class HeroClipsTests : EngineTest
{
    /// <summary>The part of a clip after which most movements are at their clearest.</summary>
    private const float ClearestShare = 0.45f;

    [Fact]
    public void Picture_of_all_clips_of_the_hero()
    {
        Layouts.Use();
        var grid = new Node("clips", Root);
        grid.Fill();
        grid.Add<Box>().Fill = Fill.Parse("#3B8AA0 #1F4F6B");
        grid.Add(new Grid { CellWidth = 184, CellHeight = 142, Padding = new Sides(16, 8, 0, 0) });
        foreach (var clip in ClipSet.Find("models/gorvin")!.Clips)
        {
            var cell = new Node(clip.Name, grid);
            var hero = new Node("hero", cell) { Scale = 0.22f, Y = 12 };
            hero.Add(new Model { Drawing = "models/gorvin" });
            foreach (var slot in new[] { "weapon", "helmet", "chest" })
            {
                var item = slot + "_viking";
                new Node(item, hero.Find(slot + "_slot")!).Add(new Model { Drawing = "models/items/" + item });
            }
            new Node("name", cell) { Left = 0, Right = 0, Bottom = 0, Height = 24 }.Add<Label>().Text = clip.Name;
            var animator = hero.Get<Animator>()!;
            foreach (var (number, value) in clip.Conditions)
                animator.Set(number, value);
            animator.Play(clip.Name);
            Frames(1);
            Assert.True(clip.Layer != "" || clip.Length == 0 || animator.State == clip.Name, $"{clip.Name} doesn't play");
            for (var time = 0f; time < clip.Length * ClearestShare; time += 0.02f)
                GameLoop.Frame(0.02);
            // Stands still until the picture is taken.
            animator.Speed = 0;
        }
        Pictures.SaveAllShapes("hero/clips");

        Assert.Empty(Problems);
    }
}
