namespace LocalServer.Tests;

public sealed class StaticHashTests : IDisposable
{
    private readonly string files = Directory.CreateTempSubdirectory("static").FullName;
    private readonly string texts = Directory.CreateTempSubdirectory("locale").FullName;

    public void Dispose()
    {
        Directory.Delete(files, recursive: true);
        Directory.Delete(texts, recursive: true);
    }

    [Fact]
    public void Only_changed_files_get_a_new_version()
    {
        File.WriteAllText(Path.Combine(files, "gems.json"), "{}");
        File.WriteAllText(Path.Combine(files, "lut.json"), "{}");
        File.WriteAllText(Path.Combine(texts, "English.json"), "{}");
        var before = Versions();
        File.WriteAllText(Path.Combine(files, "gems.json"), """{"gems_max_level": 1}""");
        Assert.Equal(["gems"], Changed(before));
        before = Versions();
        File.WriteAllText(Path.Combine(texts, "German.json"), """{"a": "b"}""");
        Assert.Equal(["locale"], Changed(before));
    }

    private Dictionary<string, int> Versions() => Json.Read<Dictionary<string, int>>(StaticHash.Of(files, texts))!;

    private IEnumerable<string> Changed(Dictionary<string, int> before) =>
        Versions().Where(version => before[version.Key] != version.Value).Select(version => version.Key);
}
