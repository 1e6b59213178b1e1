using Engine;
using Engine.Art;
using Game.Hero;

namespace Game.Tests.Hero;

public class CharacterTests : EngineTest
{
    private readonly Character hero = new();
    private readonly Node place = new("Character", Root);
    private readonly Dictionary<string, TaskCompletionSource<bool>> late = [];

    public CharacterTests() => Character.Bring = path => late.TryGetValue(path, out var waiting) ? waiting.Task : Task.FromResult(Assets.Has(path));

    public override void Dispose()
    {
        Character.Bring = static path => Task.FromResult(Assets.Has(path));
        base.Dispose();
    }

    [Fact]
    public void What_comes_late_is_dropped_when_something_else_was_put_on()
    {
        late["models/items/weapon_club"] = new();
        hero.DownloadTask("gorvin", place, 1, new() { weapon = ["weapon_club"], helmet = ["helmet_club"] });
        Assert.False(hero.character!.Active);
        hero.WearSlotAsync("weapon", ["weapon_hammer"]);

        late["models/items/weapon_club"].SetResult(true);
        Frames(2);

        Assert.Equal("weapon_hammer", Worn("weapon_slot"));
        Assert.Equal("helmet_club", Worn("helmet_slot"));
        Assert.True(hero.character.Active);
    }

    [Fact]
    public void What_comes_after_the_hero_has_changed_or_gone_hangs_nowhere()
    {
        late["models/items/weapon_club"] = new();
        hero.DownloadTask("gorvin", place, 1, new() { weapon = ["weapon_club"] });
        hero.DownloadTask("gorvin_f", place, 1, new() { weapon = ["weapon_hammer"] });
        var gone = new Character();
        gone.DownloadTask("gorvin", new Node("Other", Root), 1, new() { weapon = ["weapon_club"] });
        Root.Child("Other")!.Destroy();

        late["models/items/weapon_club"].SetResult(true);
        Frames(2);

        Assert.Equal("weapon_hammer", Worn("weapon_slot"));
        Assert.Equal([hero.character!], place.Children);
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_skin_goes_before_items_and_leaves_nothing_behind()
    {
        hero.DownloadTask("gorvin", place, 1, new() { helmet = ["helmet_club"] }, skins: [new() { slottype = "armor", keyword = "kitchen" }]);
        Assert.Equal(("helmet_kitchen", "gloves_kitchen_l", "boots_kitchen_ur", null), (Worn("helmet_slot"), Worn("gloves_l_slot"), Worn("boots_ur_slot"), Worn("weapon_slot")));

        hero.SetSkinAsync([]);
        Assert.Equal(("helmet_club", null, null), (Worn("helmet_slot"), Worn("gloves_l_slot"), Worn("boots_ur_slot")));
    }

    [Fact]
    public void Everything_worn_takes_the_layer_and_an_unknown_hero_looks_like_the_usual_one()
    {
        hero.setLayer("Hidden");
        hero.DownloadTask("nobody", place, 0.9f, new() { helmet = ["helmet_club"] });
        hero.setLayer("");
        hero.WearSlotAsync("weapon", ["weapon_hammer"]);

        Assert.Equal("Hidden", hero.slot("weapon_slot")!.Children[0].Children[0].Layer);
        Assert.Equal(0.9f, hero.character!.Scale);
        Assert.NotNull(hero.getAvatar());
        Assert.Same(hero.getAvatar(), hero.getAvatar());
    }

    /// <summary>Clips and items are made once for both.</summary>
    [Fact]
    public void The_heroine_has_the_heros_anchors_and_joints()
    {
        var (his, hers) = (Parts("models/gorvin"), Parts("models/gorvin_f"));
        Assert.Empty(his.Keys.Except(hers.Keys));
        Assert.All(his.Where(static part => part.Key.EndsWith("_slot") || part.Key.Contains("arm_") || part.Key.Contains("leg_")), part => Assert.Equal(part.Value, hers[part.Key]));

        static Dictionary<string, (string Parent, float X, float Y)> Parts(string model)
        {
            var found = new Dictionary<string, (string, float, float)>();
            Collect(Assets.Drawing(model)!.Root);
            return found;

            void Collect(Part part)
            {
                foreach (var piece in part.Pieces)
                {
                    if (piece is not Part child) continue;
                    found.Add(child.Name, (part.Name, child.Pivot.X, child.Pivot.Y));
                    Collect(child);
                }
            }
        }
    }

    private string? Worn(string anchor) => hero.slot(anchor)!.Children is [var part] ? part.Name : null;
}
