namespace Game.Progression;

/// <summary>"talents2.json": the talents, those of one <c>open_pts</c> next to each other.</summary>
public class TalentsList
{
    public List<TalentData> items = [];
}
