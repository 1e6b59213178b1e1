using System.Numerics;
using Engine.Animation;

namespace Game;

/// <summary>In a fight a pet goes after its owner on its own feet or wings: it arrives a moment later, and then has time for itself.</summary>
public class PetController : Component
{
    public enum PetMoveType { sky = 0, ground = 1 }

    /// <summary>Nearer than this it doesn't take a step.</summary>
    private const float MinStep = 5;

    public Animator? anim;

    /// <summary>The share of the way that it makes up in each frame.</summary>
    public float catchSpeedKoef = 0.07f;

    public PetMoveType petMoveType;

    /// <summary>1 if it faces right.</summary>
    public int direction = 1;

    /// <summary>Where it wants to be: beside its owner.</summary>
    public Node? ownerPetSlot;

    public Vector2 initialPos;

    /// <summary>Leaves its owner for the ground that he walks on.</summary>
    public void Init(Node ground)
    {
        ownerPetSlot = Node.Parent!;
        initialPos = ground.FromWorld(ownerPetSlot.WorldPosition) - ground.FromWorld(Node.WorldPosition);
        Node.MoveTo(ground);
        // The fighters are before it.
        Node.Index = 0;
        direction = Node.ScaleX > 0 ? 1 : -1;
        anim?.Set("stage", 1);
    }

    protected override void OnUpdate()
    {
        if (ownerPetSlot is not { Exists: true } slot || Time.Delta == 0) return;
        var way = Node.Parent!.FromWorld(slot.WorldPosition) + initialPos - new Vector2(Node.X, Node.Y);
        // Who has no wings doesn't rise with an owner who is carried off.
        if (petMoveType == PetMoveType.ground) way.Y = 0;
        anim?.Set("walk", way.X > MinStep ? direction : way.X < -MinStep ? -direction : 0);
        way *= Math.Clamp(catchSpeedKoef, 0, 1);
        (Node.X, Node.Y) = (Node.X + way.X, Node.Y + way.Y);
    }
}
