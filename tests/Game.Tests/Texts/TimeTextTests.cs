namespace Game.Tests;

public class TimeTextTests
{
    public TimeTextTests() => Config.updateTimeElements(key => key == "Time.now" ? "just now" : key["Time.".Length..]);

    [Theory]
    [InlineData(86400 + 3600 + 60 + 1, "1d 1h ")]
    [InlineData(86400 + 60 + 1, "1d 1m ")]
    [InlineData(86400 + 1, "1d 1s ")]
    [InlineData(86400, "1d 0s ")]
    [InlineData(3600 + 60 + 1, "1h 1m ")]
    [InlineData(3600, "1h 0m ")]
    [InlineData(61, "1m 1s ")]
    [InlineData(60, "60s")]
    [InlineData(59, "59s ")]
    [InlineData(0, "0s ")]
    [InlineData(-5, "-5s ")]
    public void A_countdown_shows_its_two_largest_units(int seconds, string text) =>
        Assert.Equal(text, Misc.timeToString2(seconds));

    [Theory]
    [InlineData(3600 + 120 + 5, true, "01h 02m 05s ")]
    [InlineData(3600 + 120 + 5, false, "01h 02m ")]
    [InlineData(45, false, "")]
    [InlineData(0, true, "")]
    [InlineData(61 * 3600, true, "61h ")]
    public void A_clock_text_leaves_out_units_that_are_zero(int seconds, bool showSeconds, string text) =>
        Assert.Equal(text, Misc.timeToString(seconds, showSeconds));

    [Theory]
    [InlineData(-1, "just now")]
    [InlineData(59, "just now")]
    [InlineData(60, "1min")]
    [InlineData(2 * 3600, "2hour")]
    [InlineData(29 * 86400, "29day")]
    [InlineData(40 * 86400, "1month")]
    [InlineData(800 * 86400, "2year")]
    public void An_age_is_told_in_its_largest_unit(int seconds, string text) =>
        Assert.Equal(text, Misc.timeToInterval(seconds));

    [Fact]
    public void Units_follow_the_language()
    {
        Config.updateTimeElements(key => key == "Time.now" ? "jetzt" : "T");
        Assert.Equal(("jetzt", "1T 1T ", ""), (Config.getTimeEl("now"), Misc.timeToString2(3660), Config.getTimeEl("H")));
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(0, false)]
    [InlineData(-100, false)]
    public void Premium_lasts_until_its_seconds_have_passed(int left, bool active)
    {
        using var files = new GameFiles();
        AppData.profileData = new MainData { premium = left, premium_exp_start = (float)Engine.Time.Real };

        Assert.Equal(active, Misc.isPremiumActive());
    }
}
