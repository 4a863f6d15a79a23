using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace vrk.engine.space;

/// <summary>
/// A colour with parts from 0 to 1, not premultiplied. Parts may lie outside that range until the colour is drawn,
/// written or turned into bytes.
/// </summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);

    public static Color Black => new(0, 0, 0);

    public static Color Clear => new(0, 0, 0, 0);

    public static implicit operator Color(Color32 color) =>
        new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA".</summary>
    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour: write #RRGGBB or #RRGGBBAA.");

    /// <inheritdoc cref="Parse"/>
    public static bool TryParse([NotNullWhen(true)] string? text, out Color color)
    {
        color = default;

        if (text is not ['#', ..] || text.Length is not (7 or 9)
            || !uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var digits))
        {
            return false;
        }

        var rgba = text.Length == 7 ? digits << 8 | 0xFF : digits;
        color = Color32.FromPacked(rgba >> 8 | rgba << 24);

        return true;
    }

    public static Color operator *(Color color, Color by) => new(color.R * by.R, color.G * by.G, color.B * by.B, color.A * by.A);

    /// <summary>Mixes two colours; the fraction is held within 0…1.</summary>
    public static Color Lerp(Color from, Color to, float fraction)
    {
        fraction = Math.Clamp(fraction, 0, 1);

        return new Color(
            float.Lerp(from.R, to.R, fraction),
            float.Lerp(from.G, to.G, fraction),
            float.Lerp(from.B, to.B, fraction),
            float.Lerp(from.A, to.A, fraction));
    }

    /// <summary>Each part held within 0…1, times 255, rounded down.</summary>
    public Color32 ToBytes() => new(part(R), part(G), part(B), part(A));

    /// <summary>"#RRGGBB", with two more digits unless the colour is opaque.</summary>
    public override string ToString()
    {
        var bytes = ToBytes();

        return bytes.A == 255
            ? string.Create(CultureInfo.InvariantCulture, $"#{bytes.R:X2}{bytes.G:X2}{bytes.B:X2}")
            : string.Create(CultureInfo.InvariantCulture, $"#{bytes.R:X2}{bytes.G:X2}{bytes.B:X2}{bytes.A:X2}");
    }

    private static byte part(float value) => (byte)(Math.Clamp(value, 0, 1) * 255);
}
