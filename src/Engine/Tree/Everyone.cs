namespace Engine;

/// <summary>
/// Goes over children or components whose own calls may add, move or remove some. After such a change it begins again,
/// so that nobody is left out; those who have been called before must not mind.
/// </summary>
internal struct Everyone<T>(List<T> list) where T : class
{
    private int index = -1;

    public T Current { get; private set; } = null!;

    public readonly Everyone<T> GetEnumerator() => this;

    public bool MoveNext()
    {
        if (index >= 0 && (index >= list.Count || list[index] != Current)) index = -1;
        if (++index >= list.Count) return false;
        Current = list[index];
        return true;
    }
}
