namespace LocalServer.Tests;

public class ContentTests : ServerTest
{
    [Fact]
    public async Task All_listed_files_can_be_downloaded_and_no_others()
    {
        var versions = await Send<Dictionary<string, int>>("/static/static_hash.json");
        Assert.True(versions.Remove("locale"));
        Assert.Contains("app_state", versions);
        foreach (var name in versions.Keys)
            Assert.True(await SizeOf($"/static/{name}.json") > 0, name);
        Assert.NotEmpty(await Send<Dictionary<string, string>>("/locale/English.json"));
        // After an error, a game in a language without texts would ask for them again and again.
        Assert.NotEmpty(await Send<Dictionary<string, string>>("/locale/Latvian.json"));
        Assert.Equal(["sprites", "backgrounds", "characters"],
            (await Send<Dictionary<string, Dictionary<string, string>>>("/asset_bundles/android/1.01/data.json")).Keys);
        string[] paths = ["/static/none.json", "/static/..%2flocale%2fEnglish.json", "/static/README.md", "/static", "/"];
        foreach (var path in paths)
            Assert.Null(await SizeOf(path));
        Assert.True(await SizeOf((await Send<SettingsGlobal>("/static/global.json")).privacy_policy_url) > 0);
    }
}
