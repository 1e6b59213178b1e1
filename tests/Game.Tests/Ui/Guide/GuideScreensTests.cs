using Engine;
using Game.Core;
using Game.Ui;
using Game.Ui.Guide;

namespace Game.Tests.Ui.Guide;

/// <summary>What the guide shows.</summary>
public class GuideScreensTests : ScreenTest
{
    private readonly GuideController guide;

    public GuideScreensTests()
    {
        AppData.profileData = new MainData { profile = new ProfileData { skin = "gorvin", level = 1 } };
        guide = Root.Add(new GuideController());
    }

    [Fact]
    public void Pics()
    {
        guide.showIntro("Intro_1");
        foreach (var at in new[] { 3, 7, 11, 16 })
        {
            while (Time.Real < at) Frames(1, 1 / 30.0);
            Pictures.SaveAllShapes($"guide/comic {at}");
        }
        Tap(Scene.Below<IntroPopup>()!.skipButton.Node);
        Frames(10);
        Files.Write("x", "");
        guide.showDialog(new SettingsGuideItem { skin = "professor", text_key = "welcome" }, null);
        Frames(60, 1 / 30.0);
        Pictures.Save("guide/talk");
        Frames(300, 1 / 30.0);
        Pictures.SaveAllShapes("guide/said");
        Tap(Scene.Below<CharDialog>()!.Node);
        Frames(10);
        guide.showDialog(new SettingsGuideItem { skin = "professor", text_key = "cannon_6", gun = 5, data = "worried" }, null);
        Frames(400, 1 / 30.0);
        Pictures.SaveAllShapes("guide/cannon");
        Tap(Scene.Below<CharDialog>()!.Node);
        Frames(10);
        var main = Scene.Find("Main")!;
        Layouts.Read("b", "<Row left='24' bottom='24' gap='12'><TileButton name='a' text='Shop' icon='main/shop' color='violet'/><TileButton name='b' text='Campaign' icon='main/campaign' color='orange'/><TileButton name='c' text='Gems' icon='main/gems' /></Row>")!.Create(main);
        Frames(2);
        foreach (var hand in new[] { "LeftTop", "RightTop", "LeftBottom", "RightBottom" })
        {
            guide.showArrow(main.Find("b")!, hand, null);
            Frames(28, 1 / 60.0);
            Pictures.Save("guide/hand " + hand);
            Frames(18, 1 / 60.0);
        }
        guide.EndArrow(Scene.Below<GuideArrowPopup>()!);
        guide.showIntro("Intro_1");
        Frames(300);
        Screens.Open(PopupType.SKIP_INTRO);
        Frames(20);
        Pictures.SaveAllShapes("guide/skip");
        Assert.Empty(Problems);
    }
}
