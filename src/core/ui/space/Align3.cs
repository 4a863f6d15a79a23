using System.Diagnostics.CodeAnalysis;

namespace vrk.core.ui.space;

/// <summary>Where something lies in space. Content files write it as three words, such as "negative center center".</summary>
public readonly record struct Align3(Align X, Align Y, Align Z) : IParsable<Align3>
{
    /// <param name="axis">0 for x, 1 for y, 2 for z.</param>
    public Align this[int axis] => axis switch { 0 => X, 1 => Y, _ => Z };

    public static Align3 Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var align) ? align : throw new FormatException($"\"{text}\" is no Align3.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Align3 align)
    {
        Span<Align> axes = stackalloc Align[3];
        var isRight = AxisUtil.TryParse(text, axes);
        align = new Align3(axes[0], axes[1], axes[2]);
        return isRight;
    }
}
