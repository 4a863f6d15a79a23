/*
 * Pins down the edges of the number helpers: how fractions are searched, what counts as nearly
 * equal, how bounds are ordered and where null sorts. The helpers are called directly and need no
 * game.
 */
namespace vrk.core.tests.util;

public sealed class NumberTests
{
    /// <summary>
    /// The search settles for the first fraction that is close enough: 22/7 is about 0.0013 above
    /// 3.14159, while 19/6 is still 0.025 above it.
    /// </summary>
    [Theory]
    [InlineData(0.5, "1/2")]
    [InlineData(0.333, "1/3")]
    [InlineData(0.25, "1/4")]
    [InlineData(2_000_000_000, "2000000000/1")]
    [InlineData(3.14159, "22/7")]
    public void AsFraction_FindsTheFirstCloseOneFromAbove(double value, string fraction) =>
        Assert.Equal(fraction, Fractions.AsFraction(value).ToString());

    /// <summary>
    /// NaN has its own cases because a comparison such as value &lt; 0 is false for it and would
    /// let it through.
    /// </summary>
    [Theory]
    [InlineData(-1, 0.01, "value")]
    [InlineData(double.NaN, 0.01, "value")]
    [InlineData(double.PositiveInfinity, 0.01, "value")]
    [InlineData(1, 0, "tolerance")]
    [InlineData(1, double.NaN, "tolerance")]
    public void AsFraction_RefusesWhatItWouldSearchForEver(double value, double tolerance, string argument) =>
        Assert.Equal(argument, Assert.ThrowsAny<ArgumentException>(() => Fractions.AsFraction(value, tolerance)).ParamName);

    [Fact]
    public void Clamp_TakesBoundsInEitherOrder()
    {
        Assert.Equal(3, FloatUtil.Clamp(5, 3, 1));
        Assert.Equal(3, IntUtil.Clamp(5, 7, 3));
    }

    /// <summary>
    /// The smallest float above zero still counts as zero, but 1e-6 does not. Next to 1, a gap of
    /// 5e-7 passes and one of 2e-6 fails.
    /// </summary>
    [Theory]
    [InlineData(1, 1.0000005f, true)]
    [InlineData(1, 1.000002f, false)]
    [InlineData(0, 1e-45f, true)]
    [InlineData(0, 1e-6f, false)]
    public void Approximately(float a, float b, bool close) => Assert.Equal(close, FloatUtil.Approximately(a, b));

    [Fact]
    public void AbsentValues_ComeLast()
    {
        Assert.Equal([1, -1, 0], [NullableUtil.CompareTo<int>(null, 5), NullableUtil.CompareTo<int>(5, null), NullableUtil.CompareTo<int>(null, null)]);
        Assert.True(NullableUtil.CompareTo<int>(1, 2) < 0);
    }
}
