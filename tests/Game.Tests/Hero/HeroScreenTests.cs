using Engine;

namespace Game.Tests;

public class HeroScreenTests : ServerTest
{
    private readonly CharacterData hero;

    public HeroScreenTests()
    {
        Files.WriteAll();
        hero = Examples.Hero();
        AppData.myId = 7;
        AppData.profileData = new() { profile = new() { id = 7, nick = "Zog", skin = "gorvin", level = 20 } };
    }

    [Fact]
    public void The_hero_stands_beside_each_page()
    {
        var screen = Show();
        Pictures.SaveAllShapes("hero/hero");
        screen.switchPage("Powers");
        Pictures.SaveAllShapes("hero/powers");
        screen.powersPage.selectAmplification(1);
        Pictures.Save("hero/power");
        screen.switchPage("Inventory");
        Pictures.SaveAllShapes("hero/bag");
        Assert.Empty(Problems);
    }

    private CharactersController Show(int id = 7)
    {
        Server.Answer(id == 7 ? "//hero/character" : "//hero/user_profile", Json.Write(hero));
        return Open<CharactersController>(PopupType.CHARACTER, new CharacterOpenData { idCharacter = id });
    }
}
