namespace Game.Ui;

/// <summary>An award: its kind, and the amount or, for a chest, its type.</summary>
public class AwardImageData
{
    public string type = "";
    public string value = "";
}
