namespace Game.Ui;

/// <summary>The red dot that an answer switches on.</summary>
public class UpdateIndicatorsData
{
    public string indicator = "";
}
