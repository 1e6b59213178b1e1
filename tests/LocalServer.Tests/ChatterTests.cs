namespace LocalServer.Tests;

/// <summary>What computer players understand, and the lines that they say.</summary>
public sealed class ChatterTests
{
    [Theory]
    [InlineData("Hi all", "Greet")]
    [InlineData("this is history", "Reply")]
    [InlineData("Danke für die Energie!", "Thanks")]
    [InlineData("gute Nacht ihr Lieben", "Night")]
    [InlineData("😂😂", "Funny")]
    [InlineData("おやすみなさい", "Night")]
    [InlineData("Are you bots?", "Help.Truth")]
    [InlineData("Bist du ein Mensch??", "Help.Truth")]
    [InlineData("Wie besiege ich diesen Boss?", "Help.Boss")]
    [InlineData("I need energy", "Help.Energy")]
    [InlineData("Is it?", "Question")]
    [InlineData("", "Reply")]
    public void The_topic_of_a_message_is_recognised(string text, string answer) =>
        Assert.Equal(answer, ChatWords.GetReplyKind(text));

    [Fact]
    public void Every_line_can_be_said_in_every_language()
    {
        string[] withNumber = ["Level", "Boss", "Rise", "Stuck", "Trio"];
        string[] withoutValues = ["Clan", "Talk", "Moved", "Morning", "Evening", "Midnight", "Full"];
        foreach (var language in Config.getLanguagesList())
            foreach (var (kind, lines) in Chatter.EnglishLines)
            {
                Assert.Equal((kind, lines.Length), (kind, Chatter.LinesOf(language).GetValueOrDefault(kind, []).Length));
                var name = kind.Split('.').ElementAtOrDefault(1) ?? kind;
                string[] values = withoutValues.Contains(name) ? [] : withNumber.Contains(name) ? ["Zoe", "7"] : ["Zoe"];
                foreach (var line in Chatter.LineNamesOf(kind))
                    Assert.DoesNotContain("{", Chatter.ToText(language, [line, .. values]));
            }
    }
}
