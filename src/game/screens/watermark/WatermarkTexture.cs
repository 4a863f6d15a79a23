using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.watermark;

/// <summary>
/// Has the image beside it say whose game this is: a spot for each digit of the account's identifier, in rows of eight. So a picture of
/// the screen can be traced back.
/// </summary>
public sealed class WatermarkTexture : Component
{
    private const float colorsPerChannel = 0.1875f;

    private const int columns = 8;

    /// <summary>How many pixels a spot is wide, so that it keeps its edges when the picture is stretched.</summary>
    private const int spot = 4;

    public Picture? Watermark { get; private set; }

    /// <summary>0 is black; then come five steps of red, five of green and five of blue.</summary>
    public static Color ColorOf(int digit) => digit switch
    {
        0 => new Color(0, 0, 0),
        <= 5 => new Color(digit * colorsPerChannel, 0, 0),
        <= 10 => new Color(0, (digit - 5) * colorsPerChannel, 0),
        _ => new Color(0, 0, (digit - 10) * colorsPerChannel),
    };

    protected override void OnEnabled()
    {
        var digits = ((Guid)AccountProvider.Find().Account.AccountID).ToString("N");
        var pixels = new Color32[digits.Length * spot * spot];

        for (var i = 0; i < pixels.Length; i++)
        {
            var (row, column) = (i / (columns * spot) / spot, i % (columns * spot) / spot);
            pixels[i] = ColorOf(Convert.ToInt32(digits.Substring((row * columns) + column, 1), 16)).ToBytes();
        }

        Watermark = Picture.Of(pixels, columns * spot);
        this.GetComponentOrThrow<Image>().Picture = Watermark;
    }
}
