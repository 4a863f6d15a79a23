using System.Diagnostics.CodeAnalysis;

namespace vrk.core.ui.space;

/// <summary>Where something lies on a plane. Content files write it as two words, such as "negative center".</summary>
public readonly record struct Align2(Align X, Align Y) : IParsable<Align2>
{
    /// <param name="axis">0 for x, 1 for y.</param>
    public Align this[int axis] => axis switch { 0 => X, _ => Y };

    public static Align2 Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var align) ? align : throw new FormatException($"\"{text}\" is no Align2.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Align2 align)
    {
        Span<Align> axes = stackalloc Align[2];
        var isRight = AxisUtil.TryParse(text, axes);
        align = new Align2(axes[0], axes[1]);
        return isRight;
    }
}
