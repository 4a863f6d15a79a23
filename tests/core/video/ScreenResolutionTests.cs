/*
 * Checks the order and equality of screen resolutions, the density used when the host reports
 * none, and the rounding of aspect ratios. Only the density test needs a headless game, because it
 * sets the host's screen and reads the log.
 */
using vrk.core.video;
using vrk.engine.host;
using vrk.testing;

namespace vrk.core.tests.video;

public sealed class ScreenResolutionTests
{
    [Fact]
    public void Resolutions_SortByWidthThenHeight()
    {
        ScreenResolution[] sizes = [new(1920, 1200), new(1600, 1200), new(1920, 1080)];
        Array.Sort(sizes);

        Assert.Equal(["1600x1200", "1920x1080", "1920x1200"], sizes.Select(size => size.ToString()));
        Assert.True(new ScreenResolution(800, 600) == new PixelSize(800, 600));
    }

    [Fact]
    public void ScreenWithoutADensity_CountsAsUsual_AndIsReportedOnce()
    {
        using var game = new HeadlessGame();
        // Zero stands for a host that cannot tell its density.
        game.Host.Screen.DotsPerInch = 0;

        Assert.Equal(72, ScreenResolution.DPI);
        Assert.Equal(72, ScreenResolution.DPI);
        Assert.Equal(["Warning: DPI of this device could not be detected. Defaulting to 72."], game.Log);
    }

    /// <summary>
    /// The ratio is rounded, not cut: 1024 / 600 = 1.7067 becomes 1.71, and 2960 / 1440 = 2.0556
    /// becomes 2.06.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1.78f)]
    [InlineData(1024, 600, 1.71f)]
    [InlineData(2560, 1600, 1.6f)]
    [InlineData(2960, 1440, 2.06f)]
    [InlineData(2160, 1080, 2)]
    public void ShapeOfAScreen_IsToldToTwoDecimals(float width, float height, float aspect) =>
        Assert.Equal(aspect, ScreenResolutionUtil.GetAspectRatio(width, height));
}
