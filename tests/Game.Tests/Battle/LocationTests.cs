using Engine;
using Engine.Animation;

namespace Game.Tests;

/// <summary>The places of the campaign, whose pictures are saved for people to look at.</summary>
public class LocationTests : ScreenTest
{
    private static readonly string Levels = Path.Combine(AppContext.BaseDirectory, "content/static/campaign.json");

    public static TheoryData<string> Locations =>
        [.. Json.Read<CampaignList>(File.ReadAllText(Levels))!.items.Select(static level => level.location).Distinct()];

    [Theory]
    [MemberData(nameof(Locations))]
    public void A_fight_shows_all_layers_of_its_location(string location)
    {
        Files.CopyConfiguration();
        Screens.Construct(ScriptablePopupConfig.Parse(StageTests.Table));
        Screens.OpenFromScena(PopupType.MAIN, Scene.FindBelow<Popup>());
        var fight = $$"""
            {"gameType":"duel","location":"{{location}}",
             "players":[{"name":"Ann","hp":100,"skin":"gorvin"},{"bot_name":"Bot.rat1_s","hp":60,"skin":"rat1_s"}],
             "timeline":[{"id":1,"type":["attack"],"hp":[-60],"skill":["kick,physic"],"skill_prcnt":100}]}
            """;
        var battle = Open<BattleInteractivePopup>(PopupType.BATTLE_INTERACTIVE, new BattleOpenData(fight)).battle;
        Frames(60);
        Pictures.SaveAllShapes("locations/" + location);
        Assert.Equal(4, battle.Node.FindAllBelow<BackgroundLayer>().Count());
        Assert.Empty(Problems);
    }

    /// <summary>A clip ignores parts that the drawing doesn't have, so a misspelt name would only stop the movement.</summary>
    [Theory]
    [MemberData(nameof(Locations))]
    public void All_parts_that_move_are_in_the_drawing(string location)
    {
        foreach (var ending in new[] { "_bg", "_main_bg" })
        {
            var name = $"backgrounds/{Misc.UppercaseFirst(location)}{ending}";
            var model = new Node(name, Scene);
            model.Add(new Model { Drawing = name });
            Pictures.Save($"locations/{location}{ending}", 1720);
            // Clips taken over from another location may also move parts that this one has replaced.
            var own = Engine.Content.Read(name + ".clips") ?? "";
            Assert.DoesNotContain(ClipSet.Find(name)?.Parts ?? [], part => own.Contains($"\n  {part} ") && model.Find(part) == null);
        }
    }
}
