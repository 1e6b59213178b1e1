using Engine.Animation;

namespace Engine.Tests.Animation;

public class CurveTests
{
    [Theory]
    [InlineData("0:0 linear 1:10", 0.25, 2.5)]
    [InlineData("0:0 in 1:8", 0.5, 1)]
    [InlineData("0:0 out 1:8", 0.5, 7)]
    [InlineData("0:0 1:8", 0.5, 4)]
    [InlineData("0:3 hold 1:8 2:9", 0.99, 3)]
    [InlineData("0:3 hold 1:8 2:9", 1, 8)]
    [InlineData("1:5", 0, 5)]
    [InlineData("0:0 1:1", -1, 0)]
    [InlineData("0:0 1:1", 9, 1)]
    public void Keys_and_easing_words_define_the_value(string curve, float time, float value) =>
        Assert.Equal(value, Curve.Parse(curve).At(time), 0.001f);

    [Fact]
    public void A_curve_is_smooth_and_does_not_overshoot_its_keys()
    {
        var curve = Curve.Parse("0:0 1:1 1.2:10 3:10 4:0");
        var speed = (curve.At(1.001f) - curve.At(0.999f)) / 0.002f;
        Assert.InRange(speed, 1, 3);
        for (var time = 0f; time < 4; time += 0.01f)
            Assert.InRange(curve.At(time), -0.0001f, 10.0001f);
    }

    [Theory]
    [InlineData("")]
    [InlineData("0:0 1")]
    [InlineData("0:0 0:1")]
    [InlineData("in 0:0 1:1")]
    [InlineData("0:0 in")]
    [InlineData("0:NaN")]
    public void A_text_that_is_no_curve_is_refused(string text) => Assert.Throws<FormatException>(() => Curve.Parse(text));
}
