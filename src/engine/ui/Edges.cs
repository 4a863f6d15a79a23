using System.Diagnostics.CodeAnalysis;
using vrk.engine.content;

namespace vrk.engine.ui;

/// <summary>
/// Distances from the four edges of a rectangle. Content files write them like a margin: "8" for all, "16 8" for left and
/// right with top and bottom, or "1 2 3 4" for left, top, right and bottom.
/// </summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom) : IParsable<Edges>
{
    public Edges(float all)
        : this(all, all, all, all)
    {
    }

    public static Edges Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var edges) ? edges : throw new FormatException($"\"{text}\" is not one, two or four distances.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Edges edges)
    {
        Span<float> numbers = stackalloc float[4];
        var isRight = true;

        if (PlainValues.ReadNumbers(text, numbers[..1]))
        {
            edges = new Edges(numbers[0]);
        }
        else if (PlainValues.ReadNumbers(text, numbers[..2]))
        {
            edges = new Edges(numbers[0], numbers[1], numbers[0], numbers[1]);
        }
        else
        {
            isRight = PlainValues.ReadNumbers(text, numbers);
            edges = new Edges(numbers[0], numbers[1], numbers[2], numbers[3]);
        }

        return isRight;
    }

    /// <summary>The distance from the left or from the top.</summary>
    internal float Before(LayoutAxis axis) => axis == LayoutAxis.Horizontal ? Left : Top;

    internal float Along(LayoutAxis axis) => axis == LayoutAxis.Horizontal ? Left + Right : Top + Bottom;
}
