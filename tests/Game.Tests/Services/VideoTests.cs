using Engine;

namespace Game.Tests;

public class VideoTests : ScreenTest
{
    /// <summary>For each play the second at which its picture is taken.</summary>
    [Theory]
    [InlineData("Barbell", 5.4)]
    [InlineData("Button", 4.05)]
    [InlineData("Dance", 4.3)]
    [InlineData("Party", 6)]
    public void Every_play_goes_from_curtain_to_curtain(string play, double moment)
    {
        AppData.profileData.player_params.slots = new SlotsData { weapon = ["weapon_kitchen"], chest = ["chest_kitchen"], boots = ["boots_kitchen"], helmet = ["helmet_kitchen"] };
        var states = new List<AdsStates>();
        var video = Layouts.Find("Services/Video")!.Create<RewardedVideo>(Scene)!;
        video.Play = play;
        video.State.Add(states.Add);
        Frames((int)(moment * 60));
        Pictures.SaveAllShapes($"video/{play}");
        while (video.Exists) Frames(1);

        Assert.Equal([AdsStates.open, AdsStates.start_show, AdsStates.finish_show, AdsStates.reward, AdsStates.close], states);
        Assert.InRange(Time.Real, 7, 11);
        Assert.Empty(Problems);
    }
}
