namespace Game.Tests;

public sealed class AppSettingsTests : IDisposable
{
    private readonly GameFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void A_file_is_read_once_until_the_next_start()
    {
        files.Write("permits", """{"lvl_workshop": 3}""");
        var permits = AppSettings.permits;
        files.Write("permits", """{"lvl_workshop": 4}""");
        Assert.Same(permits, AppSettings.permits);
        AppSettings.Open(LocalStorageController.folder);
        Assert.Equal((4, 10), (AppSettings.permits.lvl_workshop, AppSettings.permits.lvl_jewelry));
    }

    [Fact]
    public void A_damaged_file_is_deleted_and_defaults_are_used()
    {
        files.Write("permits", """{"lvl_workshop": 3""");
        Assert.Equal(7, AppSettings.permits.lvl_workshop);
        Assert.False(File.Exists(Path.Combine(files.Path, "permits.json")));
        files.Write("permits", """{"lvl_workshop": 3}""");
        Assert.Equal(3, AppSettings.permits.lvl_workshop);
    }

    [Theory]
    [InlineData("[]\n", 60, 5)]
    [InlineData("", 60, 5)]
    [InlineData("""{"max_lvl": 70}""", 70, 5)]
    [InlineData("""{"max_lvl": 70, "items": [{"keyword": "pet_cat"}]}""", 70, 0)]
    [InlineData("""{"max_lvl": 70""", 60, 5)]
    public void A_variant_replaces_the_top_level_values_it_names(string variant, int level, int petLevel)
    {
        files.Write("expa", """{"min_lvl": 1, "max_lvl": 60}""");
        files.Write("pets2", """{"items": [{"keyword": "pet_cat", "max_lvl": 5}]}""");
        files.Write("ab_config2", variant);
        AppSettings.loadConfig2();
        AppSettings.loadConfig2();
        Assert.Equal((1, level), (AppSettings.expa.min_lvl, AppSettings.expa.max_lvl));
        Assert.Equal(petLevel, AppSettings.petData("pet_cat")!.max_lvl);
    }

    [Fact]
    public void The_numbers_of_talents_are_parsed_also_in_a_variant()
    {
        files.Write("talents2", """{"items": [{"values": "2,x,6", "points": "1,1,2"}]}""");
        Assert.Equal([2, 0, 6], AppSettings.talents.items[0].values_arr);
        files.Write("ab_config2", """{"items": [{"values": "3", "points": "1"}]}""");
        AppSettings.loadConfig2();
        Assert.Equal([3], AppSettings.talents.items[0].values_arr);
    }

    [Fact]
    public void A_guide_scenario_replaces_the_sequences_that_it_contains()
    {
        files.Write("introdata_base", """{"items": [{"id": 5, "seq_id": 1}, {"id": 5, "seq_id": 2}, {"id": 6, "seq_id": 1}]}""");
        files.Write("introdata_2", """{"items": [{"id": 5, "seq_id": 7}, {"id": 5, "seq_id": 8}]}""");
        AppSettings.mergeIntroData(0);
        Assert.Equal(3, AppSettings.introdata.items.Count);
        AppSettings.mergeIntroData(2);
        AppSettings.mergeIntroData(2);
        Assert.Equal([(6, 1), (5, 7), (5, 8)], AppSettings.introdata.items.Select(step => (step.id, step.seq_id)));
    }
}
