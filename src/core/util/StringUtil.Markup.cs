using System.Globalization;
using System.Text;

namespace vrk.core.util;

/// <remarks>Marks for bold, italic and coloured text, and colours written in hexadecimal.</remarks>
public static partial class StringUtil
{
    public static string Bold(string text) => $"<b>{text}</b>";

    public static StringBuilder? SetBold(StringBuilder? builder, bool on) => builder?.Append(on ? "<b>" : "</b>");

    public static StringBuilder? SetItalic(StringBuilder? builder, bool on) => builder?.Append(on ? "<i>" : "</i>");

    public static StringBuilder? SetColor(StringBuilder? builder, Color color) => builder?.Append("<color=").Append(ToHex32(color)).Append('>');

    /// <summary>Eight digits, the alpha first.</summary>
    public static string ToHex32(Color color) => color.ToBytes().Packed.ToString("X8", CultureInfo.InvariantCulture);

    /// <summary>Six digits, without the alpha.</summary>
    public static string ToHex24(Color color) => ToHex32(color)[2..];

    /// <inheritdoc cref="Color32FromHex"/>
    public static Color ColorFromHex(string text) => Color32FromHex(text);

    /// <summary>Reads what <see cref="ToHex32"/> and <see cref="ToHex24"/> write. Up to six digits mean an opaque colour.</summary>
    public static Color32 Color32FromHex(string text)
    {
        var packed = uint.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return Color32.FromPacked(text.Length >= 7 ? packed : packed | 0xFF000000);
    }

    /// <summary>Reads six digits, or eight with the alpha last.</summary>
    /// <param name="text">The digits.</param>
    /// <param name="adjustFromPhotoshop">Halves red, green and blue.</param>
    public static Color color(string text, bool adjustFromPhotoshop = false)
    {
        if (text.Length is not (6 or 8))
        {
            throw new ArgumentException($"invalid hex string length supplied: {text}");
        }

        var parts = Convert.FromHexString(text);
        var factor = adjustFromPhotoshop ? 0.5f : 1;
        var alpha = parts.Length == 4 ? parts[3] / 255f : 1;
        return new Color(parts[0] / 255f * factor, parts[1] / 255f * factor, parts[2] / 255f * factor, alpha);
    }
}
