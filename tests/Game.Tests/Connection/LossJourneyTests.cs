namespace Game.Tests;

public sealed class LostServerJourneyTests : JourneyTest
{
    [Fact]
    public void When_the_server_is_gone_the_game_waits_and_then_repeats_what_was_asked()
    {
        BeginAnew();
        Wire.Cut();
        Tap("ButtonSelectM/Image");
        Await(PopupType.NO_INTERNET);
        Wire.Mend();
        Await(PopupType.INTRO);
    }
}
