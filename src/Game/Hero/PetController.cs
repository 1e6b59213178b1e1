using System.Numerics;
using Engine.Animation;

namespace Game;

/// <summary>A pet goes after its owner on its own feet or wings: it arrives a moment later, and then has time for itself.</summary>
public class PetController : Component
{
    public enum PetMoveType { sky = 0, ground = 1 }

    /// <summary>Nearer than this it doesn't take a step.</summary>
    private const float Near = 5;

    /// <summary>Nearer than this it is there.</summary>
    private const float There = 0.1f;

    /// <summary>Where its owner only stands about it comes in from so far off, at most so fast in a frame.</summary>
    private const float Late = 380, Trot = 8;

    public Animator? anim;

    /// <summary>The share of the way that it makes up in each frame.</summary>
    public float catchSpeedKoef = 0.07f;

    public PetMoveType petMoveType;

    /// <summary>1 if it faces right.</summary>
    public int direction = 1;

    public Node owner = null!;

    /// <summary>Where it wants to be: beside its owner.</summary>
    public Node? ownerPetSlot;

    public Vector2 initialPos;

    /// <summary>What the owner walks on, and where on it the pet is. Whatever moves both takes the pet along.</summary>
    private Node? ground;

    private Vector2 place;

    private bool isOnStage, isArriving;

    /// <summary>On a stage it walks beside its owner, not within him.</summary>
    public void Init()
    {
        ownerPetSlot = Node.Parent!;
        ground = owner.Parent!;
        initialPos = ground.FromWorld(ownerPetSlot.WorldPosition) - ground.FromWorld(Node.WorldPosition);
        Node.MoveTo(ground);
        // The fighters are before it.
        Node.Index = 0;
        (isOnStage, place, direction) = (true, new(Node.X, Node.Y), Node.ScaleX > 0 ? 1 : -1);
        anim?.Set("stage", 1);
    }

    protected override void OnUpdate()
    {
        if (ownerPetSlot is not { Exists: true } slot || owner.Parent is not { } below || Time.Delta == 0) return;
        if (below != ground) ComeIn(slot, below);
        var goal = below.FromWorld(slot.WorldPosition) + initialPos;
        // Who has no wings doesn't rise with an owner who is carried off.
        if (isOnStage && petMoveType == PetMoveType.ground) goal.Y = place.Y;
        var way = goal - place;
        anim?.Set("walk", way.X > Near ? direction : way.X < -Near ? -direction : 0);
        if (way.Length() < There) return;
        var step = way * Math.Clamp(catchSpeedKoef, 0, 1);
        if (isArriving) step *= MathF.Min(1, Trot / step.Length());
        isArriving &= way.Length() > Near;
        place += step;
        Node.WorldPosition = below.ToWorld(place);
    }

    private void ComeIn(Node slot, Node below)
    {
        (ground, isArriving) = (below, true);
        place = below.FromWorld(slot.ToWorld(new(-Late, 0)));
        direction = place.X < below.FromWorld(slot.WorldPosition).X ? 1 : -1;
    }
}
