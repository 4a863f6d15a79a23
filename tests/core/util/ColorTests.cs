/*
 * Checks the reading of colours from hex text and their packing into bytes.
 */
namespace vrk.core.tests.util;

public sealed class ColorTests
{
    /// <summary>
    /// An unreadable pair counts as 0, while a text of the wrong length gives black.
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
        // 254.7 is cut to 254, and 300 wraps around to 300 - 256 = 44.
        Assert.Equal(new Color32(254, 255, 44, 0), new Color(0.999f, 1, 300 / 255f, 0).ToColor32());
        Assert.Equal(0x04010203u, new Color32(1, 2, 3, 4).ToUint());
    }
}
