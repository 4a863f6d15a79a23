/*
 * Checks screen sizes, screen density, colour conversion and the clipboard. Tests that depend on
 * the host make a headless game of their own and set up or read its host directly; the others only
 * compare values.
 */
using vrk.core.device;
using vrk.core.util;
using vrk.core.video;
using vrk.engine.host;
using vrk.testing;

namespace vrk.core.tests.util;

public sealed class ScreenTests
{
    [Fact]
    public void Resolutions_SortByWidthThenHeight()
    {
        // Two sizes share the width 1920, so only their heights can decide between them.
        ScreenResolution[] sizes = [new(1920, 1200), new(1600, 1200), new(1920, 1080)];
        Array.Sort(sizes);

        Assert.Equal(["1600x1200", "1920x1080", "1920x1200"], sizes.Select(size => size.ToString()));
        Assert.True(new ScreenResolution(800, 600) == new PixelSize(800, 600));
    }

    [Fact]
    public void ScreenWithoutADensity_CountsAsUsual_AndIsReportedOnce()
    {
        using var game = new HeadlessGame();
        game.Host.Screen.DotsPerInch = 0;

        Assert.Equal(72, ScreenResolution.DPI);
        // The second read must give the same value without adding a second line to the log.
        Assert.Equal(72, ScreenResolution.DPI);
        Assert.Equal(["Warning: DPI of this device could not be detected. Defaulting to 72."], game.Log);
    }

    /// <summary>
    /// A bad pair of digits costs only its own channel, as zz gives red 0 and leaves green at 128.
    /// A wrong number of digits or null gives black.
    /// </summary>
    [Theory]
    [InlineData("#FF8000", 255, 128, 0)]
    [InlineData("ff8000", 255, 128, 0)]
    [InlineData("#zz8000", 0, 128, 0)]
    [InlineData("#F80", 0, 0, 0)]
    [InlineData("FF8000FF", 0, 0, 0)]
    [InlineData(null, 0, 0, 0)]
    public void Color_IsReadFromSixDigits(string? text, int r, int g, int b) => Assert.Equal(ColorUtil.RGB(r, g, b), ColorUtil.Hex(text));

    [Fact]
    public void ColorBytes_AreCutAndPacked()
    {
        // Channels are cut, not rounded: 0.999 * 255 = 254.7 becomes 254. Too large a value wraps
        // round, so 300 becomes 300 - 256 = 44.
        Assert.Equal(new Color32(254, 255, 44, 0), new Color(0.999f, 1, 300 / 255f, 0).ToColor32());
        // Alpha takes the highest byte, followed by red, green and blue.
        Assert.Equal(0x04010203u, new Color32(1, 2, 3, 4).ToUint());
    }

    [Fact]
    public void Clipboard_WorksFromAnyThread()
    {
        using var game = new HeadlessGame();
        Clipboard.SetText("deck");
        Assert.Equal("deck", Clipboard.GetText());

        var read = Task.Run(() =>
        {
            var text = Clipboard.GetText();
            Clipboard.SetText(text + " list", forceSynchronous: true);
            return text;
        });
        // Waits through the game instead of blocking this thread on the task, while the worker
        // reads and writes the clipboard.
        game.WaitForThreads(() => read.IsCompleted);

        Assert.Equal("deck list", game.Host.Machine.Clipboard);
    }
}
