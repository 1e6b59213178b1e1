namespace Engine;

/// <summary>
/// Enumerates children or components while calls on them may add, move or remove some. After such a change it starts again, so
/// that none is left out. Calling one twice must do no harm.
/// </summary>
internal struct ChangingList<T>(List<T> list) where T : class
{
    private int index = -1;

    public T Current { get; private set; } = null!;

    public readonly ChangingList<T> GetEnumerator() => this;

    public bool MoveNext()
    {
        if (index >= 0 && (index >= list.Count || list[index] != Current))
            index = -1;
        if (++index >= list.Count)
            return false;
        Current = list[index];
        return true;
    }
}
