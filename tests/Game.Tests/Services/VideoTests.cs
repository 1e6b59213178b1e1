using Engine;

namespace Game.Tests;

public class VideoTests : ScreenTest
{
    /// <param name="moment">Second of the play at which its picture is taken.</param>
    [Theory]
    [InlineData("Barbell", 5.4)]
    [InlineData("Button", 4.05)]
    [InlineData("Dance", 4.3)]
    [InlineData("Party", 6)]
    public void Every_play_runs_to_its_end_and_reports_its_states(string play, double moment)
    {
        AppData.profileData.player_params.slots = new()
        {
            weapon = ["weapon_kitchen"],
            chest = ["chest_kitchen"],
            boots = ["boots_kitchen"],
            helmet = ["helmet_kitchen"],
        };
        var states = new List<AdsStates>();
        var video = Layouts.Find("Services/Video")!.Create<RewardedVideo>(Scene)!;
        video.Play = play;
        video.State.Add(states.Add);
        Frames((int)(moment * 60));
        Pictures.SaveAllShapes($"video/{play}");
        while (video.Exists)
            Frames(1);

        Assert.Equal([AdsStates.open, AdsStates.start_show, AdsStates.finish_show, AdsStates.reward, AdsStates.close], states);
        Assert.InRange(Time.Real, 7, 11);
        Assert.Empty(Problems);
    }
}
