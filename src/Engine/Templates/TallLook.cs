namespace Engine.Templates;

/// <summary>
/// Sets the attributes that begin with "tall." while the window is higher than wide, and the usual values at other times.
/// </summary>
internal sealed class TallLook : Component
{
    public const string Prefix = "tall.";

    private readonly List<(object Owner, Member Member, object? Usual, object? Tall)> values = [];

    public void Add(object owner, Member member, object? usual, object? tall) => values.Add((owner, member, usual, tall));

    public void Apply()
    {
        foreach (var (owner, member, usual, tall) in values)
            member.Set(owner, Scenes.IsTall ? tall : usual);
    }

    internal override void CopyFrom(Component original, CopyMap copies)
    {
        foreach (var (owner, member, usual, tall) in ((TallLook)original).values)
            Add(copies.Of(owner)!, member, usual, tall);
    }
}
