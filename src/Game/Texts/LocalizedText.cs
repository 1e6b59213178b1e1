namespace Game;

/// <summary>Shows a text of the player's language in the label on the same node.</summary>
public class LocalizedText : Component
{
    private Label? label;
    private string shown = "";

    /// <summary>Without one, the label's own text from the layout is the key.</summary>
    public string LocalizationKey = "";

    /// <summary>Fills the text's place {0}.</summary>
    public string value = "";

    public bool toUppercase;

    public void setValue(string newValue) => SetKey(LocalizationKey, newValue);

    public void SetKey(string key, string newValue = "")
    {
        (LocalizationKey, value) = (key, newValue);
        Localize();
    }

    public void Localize()
    {
        if (LocalizationKey.Length == 0 || label == null) return;
        var text = value.Length == 0 ? JsonLocalization.Localize(LocalizationKey) : JsonLocalization.Localize(LocalizationKey, value);
        label.Text = shown = toUppercase ? JsonLocalization.ToUpper(text) : text;
    }

    /// <summary>The language has changed. A label that has got another text since is left alone.</summary>
    internal void Refresh()
    {
        if (label?.Text == shown) Localize();
    }

    protected override void OnCreate()
    {
        label = Node.Get<Label>();
        if (LocalizationKey.Length == 0) LocalizationKey = label?.Text ?? "";
        Localize();
    }
}
