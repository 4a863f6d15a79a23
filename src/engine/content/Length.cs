using System.Globalization;

namespace vrk.engine.content;

/// <summary>A length on a canvas: units, or a part of the parent's length, written "50%".</summary>
internal readonly record struct Length(float Units, float Share)
{
    public static Length operator -(Length length) => new(-length.Units, -length.Share);

    public static bool TryParse(ReadOnlySpan<char> text, out Length length)
    {
        var isShare = text.EndsWith("%");
        var isNumber = float.TryParse(isShare ? text[..^1] : text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number);
        length = isShare ? new Length(0, number / 100) : new Length(number, 0);

        return isNumber && float.IsFinite(number);
    }
}
