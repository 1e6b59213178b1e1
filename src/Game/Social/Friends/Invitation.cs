namespace Game;

/// <summary>On what invites friends: it is only there where they can come.</summary>
public class Invitation : Component
{
    protected override void OnCreate() => Node.Active &= FireBase.CanInvite;
}
