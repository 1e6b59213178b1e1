using Engine;

namespace Game.Tests;

public class LookTests : ServerTest
{
    [Theory]
    [InlineData("pet_wolf", "pet_bullfinch")]
    [InlineData("pet_carnival", "pet_vampire")]
    public void Look(string left, string right)
    {
        Files.WriteAll();
        Screens.Construct(ScriptablePopupConfig.Parse(StageTests.Table));
        Screens.OpenFromScena(PopupType.MAIN, Scene.Below<Popup>());
        var battle = Open<BattleInteractivePopup>(PopupType.BATTLE_INTERACTIVE, new BattleOpenData($$"""
        { "gameId":"C1","gameType":"campaign","location":"swamp","battle_hash":"h-1",
         "players":[{"name":"Ann","hp":1000,"skin":"gorvin","slots":{"pet":["{{left}}"] } },{"name":"Zog","hp":300,"skin":"gorvin_f","slots":{"pet":["{{right}}"] } }],
         "players_arr":{
          "1":{"base_vars":{"health":1000,"attack":60},"ext_vars":{},"skills":[["kick,physic",100],["slash,physic",100]]},
          "2":{"base_vars":{"health":300,"attack":40},"ext_vars":{},"skills":[["push,physic",80]]} } }
        """));
        Sheet(left, 24, i => i < 9 ? 14 : 4);
    }

    [Theory]
    [InlineData("slash,physic", 500)]
    [InlineData("slash,physic", 200)]
    [InlineData("slash,physic", 20)]
    public void Blow(string skill, int power)
    {
        Files.WriteAll();
        AppSettings.battle.batt_player_action_buttons = true;
        Screens.Construct(ScriptablePopupConfig.Parse(StageTests.Table));
        Screens.OpenFromScena(PopupType.MAIN, Scene.Below<Popup>());
        var battle = Open<BattleInteractivePopup>(PopupType.BATTLE_INTERACTIVE, new BattleOpenData($$"""
        { "gameId":"C1","gameType":"campaign","location":"lab","battle_hash":"h-1",
         "players":[{"name":"Ann","hp":1000,"skin":"gorvin","slots":{"weapon":["weapon_viking","fire"] } },{"name":"Zog","hp":1000,"skin":"boss_rat_m"}],
         "players_arr":{
          "1":{"base_vars":{"health":1000,"attack":{{power}}},"ext_vars":{},"skills":[["{{skill}}",100]]},
          "2":{"base_vars":{"health":1000,"attack":40},"ext_vars":{},"skills":[["push,physic",80]]} } }
        """));
        Pictures.Take().Dispose();
        var stage = battle.battle;
        Until(() => stage.playerController_1.character.anim!.State is not ("idle" or "walk" or "back"), 1 / 60.0);
        Frames(10);
        Frames(12); Frames(7); Each("blow " + power, 2, 2, 0.8f); Pictures.Save("look/buttons"); Frames(200); Pictures.Save("look/buttons 2");;
    }

    private static void Each(string name, int count, int columns = 4, float scale = 0.62f)
    {
        var from = new SkiaSharp.SKRectI(330, 100, 1000, 680);
        var (w, h) = ((int)(from.Width * scale), (int)(from.Height * scale));
        using var sheet = new SkiaSharp.SKBitmap(w * columns, h * ((count + columns - 1) / columns));
        using var canvas = new SkiaSharp.SKCanvas(sheet);
        var painter = new Painter();
        using var shot = new SkiaSharp.SKBitmap(1280, 720);
        using var on = new SkiaSharp.SKCanvas(shot);
        for (var i = 0; i < count; i++)
        {
            GameLoop.Frame(1 / 60.0);
            painter.Draw(on, 1280, 720);
            using var image = SkiaSharp.SKImage.FromBitmap(shot);
            canvas.DrawImage(image, from, SkiaSharp.SKRect.Create(i % columns * w, i / columns * h, w, h), new SkiaSharp.SKSamplingOptions(SkiaSharp.SKFilterMode.Linear, SkiaSharp.SKMipmapMode.Linear));
        }
        using var stream = File.Create($"/tmp/look/{name}.png");
        sheet.Encode(stream, SkiaSharp.SKEncodedImageFormat.Png, 100);
    }

    [Fact]
    public void Home()
    {
        Files.WriteAll();
        var hero = Examples.Hero();
        AppData.profileData = new() { profile = hero.profile!, player_params = hero.player_params! };
        foreach (var pet in AppSettings.pets.items)
        {
            var at = new Node("hero", Scene);
            new Character().DownloadTask("gorvin", at, 1, new() { pet = [pet.keyword] }, PetSlotTypes.ui);
            at.Y = -200;
            Sheet("home " + pet.keyword, 12, i => 4);
            at.Destroy();
        }
    }

    internal static void Sheet(string name, int count, Func<int, int> wait, int columns = 3, float scale = 0.42f, SkiaSharp.SKRectI? part = null)
    {
        var from = part ?? new SkiaSharp.SKRectI(0, 0, 1280, 720);
        var (w, h) = ((int)(from.Width * scale), (int)(from.Height * scale));
        using var sheet = new SkiaSharp.SKBitmap(w * columns, h * ((count + columns - 1) / columns));
        using var canvas = new SkiaSharp.SKCanvas(sheet);
        for (var i = 0; i < count; i++)
        {
            Frames(wait(i));
            using var shot = Pictures.Take();
            using var image = SkiaSharp.SKImage.FromBitmap(shot);
            canvas.DrawImage(image, from, SkiaSharp.SKRect.Create(i % columns * w, i / columns * h, w, h), new SkiaSharp.SKSamplingOptions(SkiaSharp.SKFilterMode.Linear, SkiaSharp.SKMipmapMode.Linear));
        }
        Directory.CreateDirectory("/tmp/look");
        using var stream = File.Create($"/tmp/look/{name}.png");
        sheet.Encode(stream, SkiaSharp.SKEncodedImageFormat.Png, 100);
    }
}
