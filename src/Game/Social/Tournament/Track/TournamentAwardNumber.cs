using System.Globalization;

namespace Game;

/// <summary>The number of a level, which looks different before, at and behind the player.</summary>
public class TournamentAwardNumber : Component
{
    public Label valuesText = null!;

    /// <summary>Named by the state in which they are seen: "Current_Switch".</summary>
    public Node[] stateSwitches = [];

    public int numberValue { set => valuesText.Text = value.ToString(CultureInfo.InvariantCulture); }

    public TournamentAwardStates state
    {
        set
        {
            foreach (var part in stateSwitches) part.Active = part.Name == value + "_Switch";
        }
    }
}
