namespace Game.Server;

/// <summary>The error part that any answer may carry; 0 is none.</summary>
public class ErrorData
{
    public int error;
    public string? type;
    public string? method;
    public string? value;
}
