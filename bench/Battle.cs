using Engine;
using Engine.Animation;
using Engine.Bodies;
using Engine.Effects;
using SkiaSharp;

namespace Bench;

/// <summary>Ten dressed fighters who walk and strike while the camera follows them; a real fight; and the mine.</summary>
internal static class Battle
{
    private const int Frames = 300;

    /// <summary>A fight with trails, debuffs, critical hits and damage numbers, and with enough health not to end.</summary>
    private const string Fight = """
        {"gameType":"campaign","gameId":"C1","location":"lab","players":[
          {"name":"Brakka","hp":900000,"skin":"gorvin","slots":{"weapon":["weapon_viking","fire"],"helmet":["helmet_viking"],"chest":["chest_viking"],
            "gloves":["gloves_viking"],"shoulders":["shoulders_viking"],"pants":["pants_viking"],"boots":["boots_viking"],"pet":["pet_wolf"]}},
          {"name":"Zog","hp":900000,"skin":"gorvin_f","slots":{"weapon":["weapon_robot","electric"],"helmet":["helmet_robot"],"chest":["chest_robot"],
            "gloves":["gloves_robot"],"shoulders":["shoulders_robot"],"pants":["pants_robot"],"boots":["boots_robot"]}}],
         "players_arr":{
          "1":{"base_vars":{"health":900000,"attack":100},"ext_vars":{"crit_chance":20,"vampire":20,"debuff":50},"skills":[["slash,fire",100],["crack,ice",100],["kick,poison",100]]},
          "2":{"base_vars":{"health":900000,"attack":100},"ext_vars":{"dodge":15,"block":15,"debuff":50},"skills":[["rotate,electric",100],["push,physic",100]]} } }
        """;

    public static void MeasureFight()
    {
        GameLoop.Reset();
        Layouts.Read("Scene", "<ScreenLayers />")!.Create(Scenes.Current);
        PopupManager.Instance.Open(PopupType.BATTLE_INTERACTIVE, new BattleOpenData(Fight));
        Canvas.ReportFrames("fight", 3 * Frames);
        // The fight's timers would go on during the next measurement.
        Scenes.Current.Destroy();
    }

    /// <summary>The mine, once all enemies that fit on the screen have appeared.</summary>
    public static void MeasureMine()
    {
        GameLoop.Reset();
        Layouts.Read("Scene", "<ScreenLayers />")!.Create(Scenes.Current);
        var mine = new MineData { timeleft = AppSettings.gems.mine_battle_time * 60 };
        PopupManager.Instance.Open(PopupType.MINE_BATTLE, new MineBattleOpenData { mineData = mine });
        for (var i = 0; i < 2 * Frames; i++)
            Canvas.Frame();
        Canvas.ReportFrames("mine", 2 * Frames);
        Scenes.Current.Destroy();
    }

    private static readonly string[] Outfits =
        ["kitchen", "viking", "robot", "dragon", "disco", "vampire", "pharaoh", "phoenix", "yeti", "barbecue"];
    private static readonly string[] Elements = ["fire", "ice", "electric", "poison"];

    public static void Measure()
    {
        GameLoop.Reset();
        var battle = new Node("Battle", Scenes.Current);
        battle.Fill();
        var stage = new Node("Stage", battle);
        var background = new Node("Background", stage) { Scale = 2 };
        background.Add(new Model { Drawing = "backgrounds/Lab_main_bg" });
        var fighters = Outfits.Select((outfit, i) => Add(stage, outfit, i)).ToList();
        battle.Add<Camera>();
        battle.Add(new Director { Background = background, Fighters = fighters });

        Canvas.ReportFrames("ten fighters", Frames);
    }

    private static Character Add(Node stage, string outfit, int index)
    {
        var root = new Node(outfit, stage) { X = index * 200 - 900, Y = -330 - index % 2 * 60, ScaleX = index < 5 ? 1 : -1 };
        root.Add(new Body { Kind = BodyKind.Kinematic });

        var fighter = new Character();
        fighter.DownloadTask(index % 2 == 0 ? "gorvin" : "gorvin_f", root, 1, new()
        {
            weapon = [Of("weapon"), Elements[index % Elements.Length]],
            helmet = [Of("helmet")],
            chest = [Of("chest")],
            gloves = [Of("gloves")],
            shoulders = [Of("shoulders")],
            pants = [Of("pants")],
            boots = [Of("boots")],
        });
        new Node("trail", fighter.slot("weapon_slot")) { Y = 120 }.Add(new Particles
        {
            Rate = 200,
            Life = 0.5f,
            Size = 44,
            Glow = true,
            Color = new Fill(SKColors.Orange, SKColors.Crimson.WithAlpha(0)),
        });
        return fighter;

        string Of(string slot) => $"{slot}_{outfit}";
    }

    /// <summary>Lets the fighters walk to and fro and strike in turn, and moves the camera with them.</summary>
    private sealed class Director : Component
    {
        private int steps;

        public Node Background { get; init; } = null!;

        public List<Character> Fighters { get; init; } = [];

        protected override void OnFixedUpdate()
        {
            var direction = steps / 50 % 2 == 0 ? 1 : -1;
            var phase = steps % 50;
            steps++;

            foreach (var fighter in Fighters)
            {
                var root = fighter.character!.Parent!;
                root.Get<Body>()!.Velocity = 300 * direction;
                fighter.anim!.Set("walk", direction * MathF.Sign(root.ScaleX));
            }
            if (phase % 5 == 0)
                Fighters[phase / 5].anim!.Trigger("hit_slash");

            var camera = Node.Get<Camera>()!;
            var (first, last) = (Fighters[0].character!.Parent!, Fighters[^1].character!.Parent!);
            camera.Center = new((first.X + last.X) / 2, 0);
            camera.HalfHeight = 6.5f + 0.5f * MathF.Sin(steps * 0.05f);
            Background.X = camera.Center.X * 0.35f;
        }
    }
}
