using Engine.Animation;
using Engine.Art;

namespace Game;

/// <summary>
/// Something that flies across a fight until it is tapped, or is gone. What the player owns afterwards the server has to
/// agree to; what only helps in the fight works at once.
/// </summary>
public class BonusItem : Component
{
    /// <summary>The names are also the words of documents and requests.</summary>
    public enum BONUS_TYPES { coins, dust, ruby, energy, tokens, rage, lightning, healing }

    /// <summary>Where it begins, seen from where it stands.</summary>
    private const float ApproachDistance = 300;

    /// <summary>Half its width, with its wings.</summary>
    private const float HalfWidth = 80;

    /// <summary>How soon it gives way, or is back on its way: shares a second.</summary>
    private const float SteeringRate = 9;

    /// <summary>The server has as long to agree; then the bonus flies off.</summary>
    private const double MaxAnswerSeconds = 10;

    public Label valueText = null!;
    public Image icon = null!;
    public Node handContainer = null!;

    private BONUS_TYPES bonusType;
    private int value;
    private double startTime, expiresAt;
    private float targetX, flightShare;
    private Action? onGuideDoneAction;
    private bool isReady;

    /// <summary>Holds the numbers over the fighters, which the bonus must not cover.</summary>
    public Node? hintsContainer;

    /// <summary>It is well in sight, and can be had.</summary>
    public Action? onReadyAction { get; set; }

    /// <summary>It can still be had.</summary>
    public bool allowed { get; private set; } = true;

    private bool IsResource => bonusType <= BONUS_TYPES.tokens;

    /// <summary>Whom a tap is told to.</summary>
    protected virtual string RequestPath => "battle/take_bonus";

    /// <summary>What the player has as soon as the server agrees.</summary>
    protected virtual string ImmediateGain => $"{bonusType}:{value}";

    /// <summary>So long it can be had.</summary>
    protected virtual float LifetimeSeconds => FlightSeconds + 2;

    private static float FlightSeconds => AppSettings.battle.batt_interractive_bonus_speed + 2;

    private Animator? Anim => Node.Get<Animator>();

    public void SetUp(BONUS_TYPES type, int value)
    {
        (bonusType, this.value) = (type, value);
        (startTime, expiresAt) = (Time.Now, Time.Now + LifetimeSeconds);
        valueText.Text = IsResource ? $"+{value}" : "";
        icon.Sprite = Assets.Sprite(type switch
        {
            BONUS_TYPES.coins => "sprites/icons/coin",
            BONUS_TYPES.ruby => "sprites/icons/ico_ruby_outline",
            BONUS_TYPES.lightning => "sprites/icons/Effects/electric",
            BONUS_TYPES.healing => "sprites/icons/health",
            BONUS_TYPES.tokens => "sprites/icons/token_l",
            BONUS_TYPES.rage => "sprites/icons/MineBonuses/mine_rage_ico",
            _ => "sprites/icons/" + type,
        });
        targetX = Node.X;
        Move();
    }

    public void showGuideButton(bool show, string pointer = "", Action? onDone = null)
    {
        handContainer.DestroyChildren();
        if (show) GuideArrowPopup.Point(handContainer, pointer);
        onGuideDoneAction = onDone;
    }

    public void onBonusClick()
    {
        // Two quick taps are one.
        if (!allowed) return;
        allowed = false;
        var done = onGuideDoneAction;
        showGuideButton(false);
        done?.Invoke();
        if (!IsResource) Anim?.Trigger("bonus_push");
        else expiresAt = Time.Now + MaxAnswerSeconds;
        NetworkController.Instance?.doBackgroundRequest("onMineBonusCollect", RequestPath,
            new() { ["bonus"] = value > 0 ? $"{bonusType}:{value}" : $"{bonusType}" }, sendData: new() { ["bonusId"] = Node.Name, ["gain"] = ImmediateGain });
    }

    protected override void OnCreate()
    {
        this.ListenToAnswer("onMineBonusCollect", answer =>
        {
            if (!IsResource || answer.sendData?.GetValueOrDefault("bonusId") != Node.Name) return;
            Anim?.Trigger("bonus_push");
            Collect();
        });
        this.Listen<AnimationEventParam>("battleEvent", happening =>
        {
            if (happening.sender != Node) return;
            if (happening.name == "dead") Node.Destroy();
            else if (happening.name == "collect" && !IsResource) Collect();
        });
        this.Listen("onGameKnockOut", _ =>
        {
            if (IsResource || !allowed) return;
            allowed = false;
            Anim?.Trigger("bonus_away");
        });
    }

    protected override void OnUpdate()
    {
        if (expiresAt < Time.Now)
        {
            (allowed, expiresAt) = (false, double.PositiveInfinity);
            Anim?.Trigger("bonus_away");
        }
        Move();
    }

    protected virtual void Move()
    {
        if (flightShare == 0) Node.X = targetX - ApproachDistance;
        flightShare += Time.Delta / FlightSeconds;
        var goal = targetX + MathF.Abs(2 * Node.Parent!.X);
        var wantedX = targetX - ApproachDistance + (goal - targetX + ApproachDistance) * Math.Clamp(flightShare, 0, 1);
        Node.X += (AvoidNumbers(wantedX) - Node.X) * MathF.Min(1, SteeringRate * Time.Delta);
        if (isReady || !allowed || Time.Now - 1 <= startTime + FlightSeconds / 2) return;
        isReady = true;
        onReadyAction?.Invoke();
    }

    /// <summary>The nearest x at which it covers no number.</summary>
    private float AvoidNumbers(float wantedX)
    {
        if (hintsContainer is not { Exists: true }) return wantedX;
        var offset = Node.Parent!.FromWorld(hintsContainer.WorldPosition).X;
        var numbers = hintsContainer.Children.Where(static node => node.Active).Select(static node => node.Get<DamageText>()).OfType<DamageText>()
            .Select(number => (Left: number.Area.Left + offset - HalfWidth, Right: number.Area.Right + offset + HalfWidth)).ToList();
        var (left, right) = (wantedX, wantedX);
        foreach (var number in numbers.OrderByDescending(static number => number.Right))
            if (left > number.Left && left < number.Right) left = number.Left;
        foreach (var number in numbers.OrderBy(static number => number.Left))
            if (right > number.Left && right < number.Right) right = number.Right;
        return Node.X - left < right - Node.X ? left : right;
    }

    private void Collect() => EventManager.TriggerEvent("onBonusCollected", new BonusCollectedEventParam { bonusType = (int)bonusType, value = value });
}

/// <summary>"onBonusCollected": the player has a bonus.</summary>
public class BonusCollectedEventParam : ISimpleEventParam
{
    /// <summary>One of <see cref="BonusItem.BONUS_TYPES"/>.</summary>
    public int bonusType;

    public int value;
}
