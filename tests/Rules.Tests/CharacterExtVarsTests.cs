namespace Rules.Tests;

public class CharacterExtVarsTests
{
    [Fact]
    public void The_general_resistance_is_added_to_the_five_others_only_once()
    {
        var stats = new CharacterExtVars { resist_all = 5, resist_fire = 10 };
        stats.UpdateResistAll();
        stats.UpdateResistAll();
        Assert.Equal((5, 15, 5, 0), (stats.resist_physic, stats.resist_fire, stats.resist_ice, stats.resist_all));
        Assert.Equal((5, 5), (stats.resist_electric, stats.resist_poison));
    }
}
