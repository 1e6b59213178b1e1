namespace Game;

/// <summary>Tells players with few friends where to find some.</summary>
public class FriendsAdvice : Component
{
    public Node forClanless = null!;
    public Node forMembers = null!;

    /// <summary>The player may have joined a clan since the screen was last visible.</summary>
    protected override void OnEnable()
    {
        forMembers.Active = OwnClan.IsMember;
        forClanless.Active = !OwnClan.IsMember;
    }
}
