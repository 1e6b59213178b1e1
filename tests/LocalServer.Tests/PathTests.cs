using System.Diagnostics.CodeAnalysis;

namespace LocalServer.Tests;

public sealed class PathTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("players");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void A_path_in_two_tables_is_an_error()
    {
        var error = Assert.Throws<ArgumentException>(() => AllPaths.Join(AllPaths.Table, RuneAndPetPaths.Table));
        Assert.Contains(RuneAndPetPaths.Table.First().Key, error.Message);
    }

    [Theory]
    [InlineData("")]
    [InlineData("-1")]
    [InlineData("1")]
    [InlineData("2147483647")]
    [InlineData("99999999999")]
    [InlineData("coins:-1")]
    [InlineData(":;,=")]
    public void No_path_throws_for_an_unexpected_value_in_the_form(string value)
    {
        using var game = DirectServer.Start(folder.FullName, static _ => { });
        var me = game.LogIn().sid;
        Assert.DoesNotContain(AllPaths.Table.Keys, path =>
            Json.Read<ErrorData>(game.Answer(new RawRequest(me, path, new Form(value))))!.error == (int)ErrorCode.ServerError);
    }

    /// <summary>Has the same value in every field.</summary>
    private sealed class Form(string value) : Dictionary<string, string>, IReadOnlyDictionary<string, string>
    {
        bool IReadOnlyDictionary<string, string>.TryGetValue(string key, [MaybeNullWhen(false)] out string found)
        {
            found = value;
            return true;
        }
    }
}
