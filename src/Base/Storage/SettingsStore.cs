namespace Base;

/// <summary>
/// Small values by key, saved in the data folder. Changes stay in memory until <see cref="Flush"/>; without a folder they are
/// never saved.
/// </summary>
/// <param name="onChange">Called after each change, so that the owner can flush it.</param>
public sealed class SettingsStore(DataFolder? folder = null, Action? onChange = null)
{
    private const string FileName = "settings.json";

    private Dictionary<string, string> values = folder?.ReadRecord<Dictionary<string, string>>(FileName) ?? [];
    private bool changed;

    public string GetText(string key, string fallback = "") => values.GetValueOrDefault(key, fallback);

    /// <returns>The fallback if there is no such value, or if it isn't a number.</returns>
    public int GetInt(string key, int fallback = 0) =>
        int.TryParse(GetText(key), out var value) ? value : fallback;

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out var old) && old == value)
            return;
        values[key] = value;
        MarkChanged();
    }

    public void Set(string key, int value) => Set(key, value.ToString());

    public void Delete(string key)
    {
        if (values.Remove(key))
            MarkChanged();
    }

    public void DeleteAll()
    {
        values = [];
        MarkChanged();
    }

    /// <summary>Writes the changes to disk. If that fails, the next call tries again.</summary>
    public void Flush()
    {
        if (changed && folder != null)
            changed = !folder.WriteRecord(FileName, values);
    }

    private void MarkChanged()
    {
        changed = true;
        onChange?.Invoke();
    }
}
