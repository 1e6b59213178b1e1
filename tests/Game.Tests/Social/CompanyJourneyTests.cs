using Engine;

namespace Game.Tests;

/// <summary>A player among the players of the computer.</summary>
public sealed class CompanyJourneyTests : JourneyTest
{
    [Fact]
    public void Whoever_joins_a_clan_is_welcome_and_gets_answers()
    {
        Begin(static player =>
        {
            Dress(player, 12);
            player.Nick = "Zoe";
        });
        Tap("ButtonClan", "Clan_2", "ButtonJoin");
        Await(PopupType.CLAN);
        var chat = Root.AllBelow<ClansPageChat>().Last().Node;
        Await("a welcome", () => Told() > 1);
        Tap("ButtonMessage");
        chat.Below<ChatInput>()!.field.Type("Any tips for a boss?");
        Tap("ButtonSend");
        Await("three who say welcome and one who knows bosses", () => Told() > 4);
        Pictures.SaveAllShapes("clans/company");

        Tap("Face");
        Await(PopupType.CHARACTER);
        Assert.True(Root.AllBelow<EnemyProfileHeader>().Last().computerText.Active);
        Assert.Empty(Problems);

        int Told() => chat.AllBelow<Label>().Count(static label => label.Text.Contains("Zoe"));
    }
}
