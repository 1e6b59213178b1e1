namespace Client;

/// <summary>Shows a text of the player's language in the label on the same node.</summary>
public class LocalizedText : Component
{
    private Label? label;
    private string shown = "";

    /// <summary>If empty, the label's text in the layout is the key.</summary>
    public string LocalizationKey = "";

    /// <summary>Replaces {0} in the text.</summary>
    public string value = "";

    public bool toUppercase;

    public void setValue(string newValue) => SetKey(LocalizationKey, newValue);

    public void SetKey(string key, string newValue = "")
    {
        LocalizationKey = key;
        value = newValue;
        Localize();
    }

    public void Localize()
    {
        if (LocalizationKey.Length == 0 || label == null)
            return;
        var text = value.Length == 0
            ? JsonLocalization.Localize(LocalizationKey)
            : JsonLocalization.Localize(LocalizationKey, value);
        label.Text = shown = toUppercase ? JsonLocalization.ToUpper(text) : text;
    }

    /// <summary>Called when the language has changed. A label whose text was changed by other code is left alone.</summary>
    internal void Refresh()
    {
        if (label?.Text == shown)
            Localize();
    }

    protected override void OnCreate()
    {
        label = Node.Get<Label>();
        if (LocalizationKey.Length == 0)
            LocalizationKey = label?.Text ?? "";
        Localize();
    }
}
