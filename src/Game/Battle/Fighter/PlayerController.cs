using Engine.Animation;
using Engine.Art;
using Engine.Bodies;

namespace Game;

/// <summary>
/// One of those who fight on a stage: its model, its walk, its strikes and its health. It decides nothing about the fight;
/// the stage drives it. Distances that callers give are world units, of 100 units of the screen.
/// </summary>
public partial class PlayerController : Component
{
    /// <summary>Where numbers appear; the stage's screen says so.</summary>
    public Node? hintsContainer;

    /// <summary>The size of the stage that it stands on.</summary>
    public float scaleKoef = 1;

    /// <summary>How far below the middle of the stage the floor is.</summary>
    public float floor = 330;

    /// <summary>Not while a debuff still eats at it.</summary>
    public bool allowDie = true;

    private float playbackSpeed = 1;
    private double freezeStart, freezeEnd;

    public Character character { get; } = new();

    public PlayerController? target { get; private set; }

    public PlayerParams? playerParams { get; private set; }

    /// <summary>It may move. The stage takes it away when the fight stops.</summary>
    public bool initialized { get; set; }

    public bool dead { get; private set; }

    public string nick { get; private set; } = "";

    public bool isBot { get; private set; }

    /// <summary>1 if it faces right.</summary>
    public int direction { get; private set; } = 1;

    /// <summary>The finish is seen in slow motion, whatever it does.</summary>
    public bool isFinalAnimation { get; private set; }

    private string gameType = "";
    private int[]? stars;
    private Sprite? avatar;

    private Animator? Anim => character.anim;

    private Body? Body => Node.Get<Body>();

    /// <summary>Makes it the fighter of this record, at full strength.</summary>
    /// <param name="stars">The campaign's thresholds, for the bar.</param>
    public void SetPlayerParamsTask(PlayerParams playerParams, string gameType, int[]? stars = null)
    {
        (this.playerParams, this.gameType, this.stars) = (playerParams, gameType, stars);
        // Its pet stands where it does.
        putToGround();
        character.scaleKoef = scaleKoef;
        character.DownloadTask(playerParams.skin ?? "", Node, 1, playerParams.slots);
        ForwardEvents(character.character);
        ForwardEvents(character.pet);
        isBot = !string.IsNullOrEmpty(playerParams.bot_name);
        nick = isBot ? JsonLocalization.Localize(playerParams.bot_name!) : playerParams.name ?? "";
        var face = "sprites/Avatars/" + playerParams.bot_name?.Split('.').Last();
        avatar = isBot && Assets.Has(face) ? Assets.Sprite(face) : character.getAvatar();
        // It may still lie where the last fight has left it.
        Anim?.Trigger("stopAll");
        setFinalAnimation(false);
        SetRage(false);
        clearDebuffs();
        (attackPositionIsSet, initialized, dead, allowDie) = (false, true, false, true);
        debuffTurns.Clear();
    }

    /// <summary>Who it fights, and looks at.</summary>
    public void setTarget(PlayerController target)
    {
        this.target = target;
        direction = Node.X > target.Node.X ? -1 : 1;
        Node.ScaleX = MathF.Abs(Node.ScaleX) * direction;
    }

    public void setFinalAnimation(bool isFinal)
    {
        isFinalAnimation = isFinal;
        SetPlaybackSpeed(isFinal ? Const.SLOW_ANIMATION_SPEED : 1, force: true);
    }

    public void bringToFront() => Node.Z = -1;

    public void sendToBack() => Node.Z = 0;

    /// <summary>Holds its movement for a moment, so that a blow is felt.</summary>
    /// <param name="delay">Whoever is struck is held where the blow has thrown him, not where it has met him.</param>
    public void Freeze(float seconds, float delay = 0)
    {
        (freezeStart, freezeEnd) = (Time.Now + delay, Math.Max(freezeEnd, Time.Now + delay + seconds));
        SetPlaybackSpeed(playbackSpeed, force: true);
    }

    protected override void OnUpdate()
    {
        if (freezeEnd > 0)
        {
            if (Time.Now >= freezeEnd) freezeEnd = 0;
            SetPlaybackSpeed(playbackSpeed, force: true);
        }
        FadeFlash();
    }

    /// <summary>How fast its model moves. The slow motion of the finish goes before everything else.</summary>
    private void SetPlaybackSpeed(float speed, bool force = false)
    {
        if (isFinalAnimation && !force) return;
        playbackSpeed = speed;
        Anim?.Speed = freezeEnd > 0 && Time.Now >= freezeStart ? 0 : speed;
    }

    private void putToGround() => Node.Y = -floor * scaleKoef;

    /// <summary>What the model tells goes to everybody.</summary>
    private static void ForwardEvents(Node? model)
    {
        if (model?.Get<Animator>() != null) model.GetOrAdd<AnimEvents>();
    }
}
