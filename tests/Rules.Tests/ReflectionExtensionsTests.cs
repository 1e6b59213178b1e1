namespace Rules.Tests;

public class ReflectionExtensionsTests
{
    [Fact]
    public void Fields_are_read_and_written_by_name_in_declared_order()
    {
        var slots = new SlotsData { boots = ["boots_iron"] };
        slots.SetValue("helmet", new List<string> { "helmet_iron" });
        slots.SetValue("nowhere", new List<string>());

        Assert.Equal(["boots_iron"], slots.GetValue<List<string>>("boots"));
        Assert.Null(slots.GetValue<List<string>>("nowhere"));
        var all = slots.GetDictionaryFields<List<string>>();
        Assert.Equal(ReflectionExtensions.GetNameFields<SlotsData>(), all.Keys);
        Assert.Equal(("weapon", "pet", "helmet_iron"), (all.GetAt(0).Key, all.GetAt(9).Key, all["helmet"]![0]));
    }
}
