namespace Game;

/// <summary>Hides a button for invitations if this game can't invite anybody.</summary>
public class Invitation : Component
{
    protected override void OnCreate() => Node.Active &= FireBase.CanInvite;
}
