using Engine.Animation;

namespace Game;

/// <summary>
/// The wheel that turns. It takes a run-up, races, grows tired, nearly gets over the next peg, falls back and has decided.
/// What it stops at the server has said before.
/// </summary>
public class Wheel : Component
{
    /// <summary>The names of the sectors, clockwise from the top.</summary>
    public string prizes = "";

    /// <summary>What rotates, with the sectors' lights in "rewards/sector0" and on.</summary>
    public Node disc = null!;

    /// <summary>The tongue at the top that the pegs push aside.</summary>
    public WheelFlap flap = null!;

    /// <summary>The share of the way by the share of the time.</summary>
    public Curve ac = Curve.Parse("0:0 1:1");

    /// <summary>Degrees beside that way, by the share of the time: the run-up, and the last peg.</summary>
    public Curve sway = Curve.Parse("0:0");

    public float animationTimeDefault = 2;
    public float animationTimeRandom = 5;

    /// <summary>Full turns, at least.</summary>
    public float defaultSpeed = 1;

    public string soundOnButtonSpin = "Click_Item";
    public string soundOnAwardShow = "Item_get";

    private string[] names = [];
    private SpinWheelData spinData = new();
    private int needSector;
    private float startAngle, animationFinishAngle, animationTime, timer;

    public bool isSpinning { get; private set; }

    /// <summary>Gives the player the prize, once the wheel stands still or is taken away.</summary>
    public Action? onUpdatePrizeValuesAction { get; set; }

    /// <summary>-1 for a prize that the wheel doesn't have. All kinds of parts share a sector.</summary>
    public int getSectorByPrize(string prize) => Array.IndexOf(names, prize.Contains("parts") ? "parts" : prize);

    public Node? Sector(int number) => disc.Child($"rewards/sector{number}");

    /// <summary>Turns to the answer's sector. A spin that is under way ends at once.</summary>
    public void spinWheel(SpinWheelData answer)
    {
        if (isSpinning) stopSpin();
        spinData = answer;
        needSector = getSectorByPrize(answer.win_sector);
        if (needSector < 0)
        {
            // Nothing to turn to, but the player has won it all the same.
            Log.Warn($"the wheel has no sector \"{answer.win_sector}\"");
            spinEnd();
            return;
        }
        var extra = MiscChance.Random.NextSingle() * animationTimeRandom;
        animationTime = animationTimeDefault + extra;
        var turns = defaultSpeed + MathF.Round(extra / animationTimeDefault * defaultSpeed);
        startAngle = (disc.Rotation % 360 + 360) % 360;
        animationFinishAngle = 360f / names.Length * needSector - startAngle - 360 * turns;
        (timer, isSpinning) = (0, true);
        Tell("spinStart");
        SoundManager.Instance?.Play(soundOnButtonSpin);
    }

    public void stopSpin()
    {
        disc.Rotation = (startAngle + animationFinishAngle) % 360;
        spinEnd();
    }

    protected override void OnCreate() => names = prizes.Split(' ');

    protected override void OnUpdate()
    {
        if (!isSpinning) return;
        timer += Time.RealDelta;
        if (timer >= animationTime)
        {
            stopSpin();
            return;
        }
        var share = timer / animationTime;
        var angle = startAngle + ac.At(share) * animationFinishAngle + sway.At(share);
        disc.Rotation = angle;
        flap.Follow(angle, 360f / names.Length);
    }

    /// <summary>The screen is gone before the wheel has stopped: the prize is the player's all the same.</summary>
    protected override void OnDestroy()
    {
        if (isSpinning) onUpdatePrizeValuesAction?.Invoke();
    }

    private void spinEnd()
    {
        isSpinning = false;
        Sector(needSector)?.Get<Animator>()?.Play("won");
        Tell("spinEnd");
        SoundManager.Instance?.Play(soundOnAwardShow);
        onUpdatePrizeValuesAction?.Invoke();
    }

    private void Tell(string name) => EventManager.TriggerEvent("onEventWheel", new WheelEventParam
    {
        name = name,
        id = spinData.bonus_spins_progress,
        bonusId = spinData switch { { bon_double: > 0 } => 0, { bon_freespin: > 0 } => 1, { bon_superchance: > 0 } => 2, _ => -1 },
        spinData = spinData,
    });
}
