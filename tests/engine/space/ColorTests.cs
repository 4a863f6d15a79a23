/*
 * Checks the ways between the two colour types, Color with floats and Color32 with bytes, and
 * their text and packed forms.
 */
namespace vrk.engine.tests.space;

public sealed class ColorTests
{
    [Fact]
    public void EveryByte_SurvivesTheWayThroughFloats()
    {
        for (var i = 0; i < 256; i++)
        {
            // Red, green and alpha run through all 256 values, green in the opposite direction, so
            // swapped parts are noticed.
            var bytes = new Color32((byte)i, (byte)(255 - i), 7, (byte)i);
            Color color = bytes;

            Assert.Equal(bytes, color.ToBytes());
            Assert.Equal(bytes, Color.Parse(color.ToString()).ToBytes());
            Assert.Equal(bytes, Color32.FromPacked(bytes.Packed));
        }
    }

    /// <summary>
    /// Text ends with alpha, while the packed number has it in the top byte: #12345678 becomes
    /// 0x78123456. Without alpha the colour is opaque.
    /// </summary>
    [Theory]
    [InlineData("#E3AE4C", 0xFFE3AE4C)]
    [InlineData("#12345678", 0x78123456)]
    [InlineData("#e3ae4c00", 0x00E3AE4C)]
    public void Text_IsReadWithAlphaLast(string text, uint packed) => Assert.Equal(packed, Color.Parse(text).ToBytes().Packed);

    /// <summary>
    /// The last case has the right length, but a number parser that tolerates spaces would accept
    /// it.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("E3AE4C")]
    [InlineData("#E3AE4")]
    [InlineData("#E3AE4G")]
    [InlineData("# 3AE4C")]
    public void OtherText_IsNoColour(string? text) => Assert.False(Color.TryParse(text, out _));

    [Fact]
    public void PartsBeyondTheRange_AreHeldWithinItAsBytes() =>
        Assert.Equal(new Color32(255, 0, 127), new Color(1.5f, -1, 0.5f).ToBytes());
}
