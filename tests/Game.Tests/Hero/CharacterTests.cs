using Engine;
using Engine.Animation;
using Engine.Art;

namespace Game.Tests;

public class CharacterTests : EngineTest
{
    private readonly Character hero = new();
    private readonly Node place;
    private readonly GameFiles files = new();

    public CharacterTests() => place = new("Character", Root);

    public override void Dispose()
    {
        files.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_new_model_wears_what_the_old_one_did_and_what_it_does_not_know_is_left_out()
    {
        var slots = new SlotsData { weapon = ["weapon_kitchen", "fire"], helmet = ["helmet_nobody"], pet = ["pet_wolf"] };
        hero.DownloadTask("gorvin", place, 1, slots, PetSlotTypes.ui);
        hero.DownloadTask("gorvin_f", place, 1, slots, PetSlotTypes.ui);

        Assert.Equal([hero.character!], place.Children);
        Assert.Equal(("weapon_kitchen", null, "pet_wolf"), (Worn("weapon_slot"), Worn("helmet_slot"), Worn("pet_slot_ground_UI")));
        Assert.NotNull(hero.slot("weapon_slot")!.Find("magic_fire"));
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
    public void An_unknown_hero_looks_like_the_usual_one()
    {
        hero.DownloadTask("nobody", place, 0.9f, new() { helmet = ["helmet_club"] });
        Assert.Equal(0.9f, hero.character!.Scale);
        Assert.NotNull(hero.getAvatar());
        Assert.Same(hero.getAvatar(), hero.getAvatar());
    }

    [Fact]
    public void Who_hangs_above_the_ground_reaches_down_to_it_on_a_stage_of_any_size()
    {
        hero.DownloadTask("gorvin", place, 1, null);
        var (width, height, rear) = (hero.bodySizeX, hero.bodySizeY, hero.rearPosition);
        Assert.Equal((0, -width), (hero.groundCheck!.Y, rear));

        var bat = new Character { scaleKoef = 0.5f, offsetY = 30 };
        bat.DownloadTask("gorvin", new("Bat", Root), 1, null);
        Assert.Equal(-30, bat.groundCheck!.Y);
        Assert.Equal((width / 2, (height + 30) / 2), (bat.bodySizeX, bat.bodySizeY));
    }

    [Fact]
    public void Effects_of_the_players_actions_stay_upright_at_the_heros_middle()
    {
        hero.DownloadTask("gorvin", place, 1, null);
        hero.slot("figure")!.Rotation = 90;
        hero.slot("figure")!.X += 70;
        Frames(1);
        var effects = hero.slot("player_action_slot")!;
        Assert.Equal(hero.slot("debuff_slot")!.WorldPosition, effects.WorldPosition);
        Assert.Equal(0, effects.Rotation);
    }

    [Fact]
    public void A_pet_goes_after_its_owner_a_moment_later_and_never_flies_off_with_him()
    {
        place.ScaleX = -1;
        hero.DownloadTask("gorvin", place, 1, new() { pet = ["pet_wolf"] });
        var pet = hero.pet!;
        Assert.Equal((Root, -1f, pet.WorldPosition), (pet.Parent, pet.ScaleX, hero.slot("pet_slot")!.WorldPosition));
        var from = pet.X;
        (place.X, place.Y) = (100, 300);
        Frames(1);
        // The pet walks backwards, as it faces the same way as its owner.
        Assert.Equal((7, -1f), (MathF.Round(pet.X - from, 3), pet.Get<Animator>()!.Number("walk")));
        Frames(9);
        Assert.Equal(52, pet.X - from, 0.5f);
        Frames(100);
        Assert.Equal((0f, from + 100, hero.slot("pet_slot")!.WorldPosition.Y - 300), (pet.Get<Animator>()!.Number("walk"), MathF.Round(pet.X), pet.Y));
    }

    /// <summary>Clips and items are drawn once for both.</summary>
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
