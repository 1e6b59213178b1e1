using Engine;

namespace Game.Tests;

/// <summary>The guide's first steps on the real main screen.</summary>
public class FirstMinutesTests : ScreenTest
{
    private readonly MainPopup main;

    public FirstMinutesTests()
    {
        Files.CopyConfiguration();
        AppData.profileData = new MainData { profile = { skin = "gorvin", nick = "Gorvin Hero", level = 1, cam_id = 0 } };
        Scene.Child("UICanvas/Main")!.Destroy();
        main = Layouts.Find("Main/Main")!.Create<MainPopup>(Scene.Child("UICanvas"))!;
        main.Node.Index = 0;
        Root.Add(new GuideController());
    }

    [Fact]
    public void The_guide_leads_from_the_comic_to_the_first_fight()
    {
        OpenMain();
        Tap(Screen<IntroPopup>().skipButton.Node);
        Frames(20);
        // The main screen is still moving in.
        Assert.Empty(Screen<CharDialog>().dialogText.Text);
        Frames(20);
        Assert.NotEmpty(Screen<CharDialog>().dialogText.Text);
        ReadDialog("welcome");
        Pictures.SaveAllShapes("guide/first fight");
        Press(main.buttonCampaing);

        // The campaign's map isn't part of this test. On the player's return the guide explains the bag.
        OpenMain();
        ReadDialog("bag");
        Press(main.buttonCharacter);
        Assert.Equal("Inventory", LocalStorageController.session.GetText("ShowTab"));
    }

    /// <summary>No other lesson takes the place of the one that leads to the map.</summary>
    [Fact]
    public void The_lesson_goes_on_if_the_progress_arrives_from_the_server_while_the_map_loads()
    {
        OpenMain();
        Tap(Screen<IntroPopup>().skipButton.Node);
        Frames(40);
        ReadDialog("welcome");
        Tap(main.buttonCampaing.Node);
        Frames(5);
        Answer("getGuide", """{"value":""}""");
        Answer("campaignData", """{"data":[{"key":"C1","can_play":true}]}""");
        Frames(5);
        Assert.Null(Screens.GetPopup<CharDialog>());
        Screen<CampaignController>().ShowDuelPopup("C1");
        Assert.Equal("10,20", LocalStorageController.settings.GetText("Guide_SequenceDone"));
    }

    [Fact]
    public void The_next_start_goes_on_where_the_last_one_ended()
    {
        OpenMain();
        Tap(Screen<IntroPopup>().skipButton.Node);
        Frames(3);
        Restart();
        ReadDialog("welcome");
    }

    [Fact]
    public void A_completed_lesson_does_not_come_again_after_a_restart()
    {
        AppData.profileData.profile.level = 2;
        LocalStorageController.settings.Set("Guide_SequenceDone", "10,20");
        OpenMain();
        ReadDialog("bag");
        Press(main.buttonCharacter);
        GuideController.Instance!.doNextGuideStep(new ConfigPopup { popupType = PopupType.CHARACTER });
        Restart();
        Assert.Null(Screens.GetPopup<CharDialog>());
        Press(main.buttonCampaing);
    }

    private void Restart()
    {
        Screens.CloseAll();
        LocalStorageController.StartSession();
        Root.Get<GuideController>()!.Destroy();
        Root.Add(new GuideController()).getGuideProgress();
        OpenMain();
    }

    /// <summary>Opens the main screen, as at the start and after a fight.</summary>
    private void OpenMain()
    {
        Screens.OpenFromScena(PopupType.MAIN, main);
        Frames(5);
    }

    private void ReadDialog(string text)
    {
        Frames(5);
        Tap(Screen<CharDialog>().Node);
        var dialog = Screen<CharDialog>();
        Assert.Equal(JsonLocalization.Localize("Intro.CharDialog." + text), dialog.dialogText.Text.Replace('\n', ' '));
        Tap(Screen<CharDialog>().Node);
        Frames(20);
    }

    /// <summary>Presses the button that the guide points at, without opening its screen.</summary>
    private void Press(Button button)
    {
        Assert.NotNull(Screen<GuideArrowPopup>());
        var pressed = false;
        button.Click.ReplaceAll(() => pressed = true);
        Tap(button.Node);
        Frames(5);
        Assert.True(pressed);
    }

    private T Screen<T>() where T : Popup =>
        Screens.GetPopup<T>() ?? throw new InvalidOperationException($"no {typeof(T).Name} is open");
}
