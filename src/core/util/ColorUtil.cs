using System.Globalization;

namespace vrk.core.util;

/// <summary>Makes and compares colours. Parts given as whole numbers run from 0 to 255.</summary>
public static class ColorUtil
{
    public static Color RGB(int r, int g, int b) => RGB(r, g, b, 1f);

    public static Color RGB(int r, int g, int b, float alpha) => new(r / 255f, g / 255f, b / 255f, alpha);

    public static Color RGB(int r, int g, int b, int alpha) => RGB(r, g, b, alpha / 255f);

    /// <summary>Reads each part as a hexadecimal number. What is none counts as 0.</summary>
    public static Color Hex(string r, string g, string b, float alpha = 1) => RGB(read(r), read(g), read(b), alpha);

    /// <summary>Reads "#RRGGBB", also without the mark. Any other length gives black.</summary>
    public static Color Hex(string? rgb, float alpha = 1)
    {
        var digits = rgb is ['#', .. var rest] ? rest : rgb;
        return digits is { Length: 6 } ? Hex(digits[..2], digits[2..4], digits[4..], alpha) : Color.Black with { A = alpha };
    }

    /// <summary>Cuts each part to a byte without holding it within 0…1. <see cref="Color.ToBytes"/> does that.</summary>
    public static Color32 ToColor32(this Color color) => new(part(color.R), part(color.G), part(color.B), part(color.A));

    public static Color WithRed(this Color color, float value) => color with { R = value };

    public static Color WithGreen(this Color color, float value) => color with { G = value };

    public static Color WithBlue(this Color color, float value) => color with { B = value };

    public static Color WithAlpha(this Color color, float value) => color with { A = value };

    /// <summary>Whether the colours differ by no more than calculating with them may have caused.</summary>
    public static bool Equals(Color color, Color other) =>
        FloatUtil.Approximately(color.A, other.A) && FloatUtil.Approximately(color.R, other.R)
        && FloatUtil.Approximately(color.G, other.G) && FloatUtil.Approximately(color.B, other.B);

    public static bool Equals(Color32 color, Color32 other) => color == other;

    public static bool Equals(Color32? color, Color32? other) => color == other;

    /// <summary>The colour as 0xAARRGGBB.</summary>
    public static uint ToUint(this Color32 color) => color.Packed;

    /// <inheritdoc cref="ToUint(Color32)"/>
    public static uint ToUint(this Color color) => color.ToBytes().Packed;

    /// <summary>The bits of 0xAARRGGBB.</summary>
    public static int ToInt(this Color32 color) => (int)color.Packed;

    private static int read(string digits) =>
        int.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value) ? value : 0;

    private static byte part(float value) => (byte)(int)(value * 255);
}
