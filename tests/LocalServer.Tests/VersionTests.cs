using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace LocalServer.Tests;

/// <summary>Opens saved games of earlier versions.</summary>
public class VersionTests : ServerTest
{
    private const int Zoe = 603963442;

    /// <summary>"players 2.sql" is a saved game of version 2, whose player has something of everything.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public async Task Saved_games_of_all_versions_are_complete_after_an_upgrade(int version)
    {
        var lines = ReadFile();
        var player = lines.Single(static line => line.Contains("'player_")).Split('\'')[3];
        Restart(() =>
        {
            foreach (var part in Directory.GetFiles(Folder)) File.Delete(part);
            if (version == 0) File.WriteAllText(Path.Combine(Folder, $"player_{Zoe}.json"), player);
            else Make(version == 1 ? lines.Where(static line => !line.Contains("answers")) : lines, version);
            using var store = new Store(new DataFolder(Folder));
            AssertHolds(JsonNode.Parse(player)!, JsonNode.Parse(Json.Write(store.FindPlayer(Zoe)!)), "player");
            Assert.Equal(version > 0 ? 120 : null, store.Board("arena_cups").Score(Zoe));
        });

        var me = await LogIn("today's player");
        Assert.Equal((Zoe, "Zoë"), (me.Player, (await me.Main()).profile.nick));
        // Version 2 has saved the answer to "a word", so that purchase isn't made again. New answers are saved after the upgrade.
        await Buy("a word", version < 2 ? 20 : 0);
        await Buy("b", 20);
        await Buy("b", 0);

        async Task Buy(string word, int coins)
        {
            var before = (await me.Main()).profile.coins;
            await (me with { Word = word }).Try("shop2/resources_buy", ("resources", "coins:20"));
            Assert.Equal(before + coins, (await me.Main()).profile.coins);
        }
    }

    private static string[] ReadFile()
    {
        using var file = new StreamReader(typeof(VersionTests).Assembly.GetManifestResourceStream("players 2.sql")!);
        return file.ReadToEnd().ReplaceLineEndings("\n").Split('\n');
    }

    /// <summary>Fails if anything of the old record is missing or changed. New fields are allowed.</summary>
    private static void AssertHolds(JsonNode? before, JsonNode? now, string place)
    {
        if (before is JsonObject record)
            foreach (var (key, value) in record) AssertHolds(value, now?[key], $"{place}.{key}");
        else if (before is JsonArray list)
            for (var i = 0; i < list.Count; i++) AssertHolds(list[i], now?[i], $"{place}[{i}]");
        else if (now != null || $"{before}" != "")
            Assert.True(JsonNode.DeepEquals(before, now), $"{place} was {before} and is {now}");
    }

    private void Make(IEnumerable<string> lines, int version)
    {
        using var file = new SqliteConnection($"Data Source={Path.Combine(Folder, "players.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = string.Join('\n', lines) + $"\nPRAGMA user_version = {version}";
        command.ExecuteNonQuery();
    }
}
