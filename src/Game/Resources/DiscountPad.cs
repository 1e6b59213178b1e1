namespace Game;

/// <summary>A badge that is hidden while it has no text.</summary>
public class DiscountPad : Component
{
    private string _value = "";

    public Label? valueText;

    public string value
    {
        get => _value;
        set
        {
            _value = value;
            valueText?.Text = value;
            Node?.Active = value.Length > 0;
        }
    }

    protected override void OnCreate() => value = _value;
}
