using Engine;

namespace Game.Tests;

public class EnergyItemTests : ScreenTest
{
    [Fact]
    public void Energy_comes_back_while_another_screen_hides_the_meter()
    {
        Files.Write("energy", """{"energy_seconds_const":10}""");
        var layout = Layouts.Read("meter", """<EnergyItem valueText="Value"><Label name="Value" /></EnergyItem>""")!;
        var meter = layout.Create<EnergyItem>(Root)!;
        EventManager.TriggerEvent("updateEnergy", new TopBarEventParam { energy = new EnergyData { count = 3, limit = 10 } });
        Frames(1);

        meter.Node.Active = false;
        Frames(21, 1);
        Assert.Equal(5, meter.getEnergyData.currentCount);
        meter.Node.Active = true;
        Assert.StartsWith("5", meter.valueText!.Text);
    }
}
