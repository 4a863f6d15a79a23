using System.Collections.Concurrent;
using SkiaSharp;

namespace vrk.engine.text;

/// <summary>
/// Sets texts, for any thread. Owns the fonts and remembers the words that it has shaped, up to a limit; layouts are
/// kept by those who asked for them and outlive it.
/// </summary>
public sealed class TextEngine : IDisposable
{
    private readonly Shaper shaper = new();
    private readonly ConcurrentBag<Typesetter> idle = [];

    /// <summary>Sets a text into a box. Infinite sides set no limit.</summary>
    public TextLayout Layout(string text, TextStyle style, SKSize box)
    {
        var typesetter = take();

        try
        {
            return typesetter.Set(text, style, box);
        }
        finally
        {
            idle.Add(typesetter);
        }
    }

    /// <summary>Sets a text without a limit to its size, on one line unless it has line breaks.</summary>
    public TextLayout Layout(string text, TextStyle style) =>
        Layout(text, style, new SKSize(float.PositiveInfinity, float.PositiveInfinity));

    /// <summary>The size that a text takes at the wanted font size when no line may be wider than given.</summary>
    public SKSize Measure(string text, TextStyle style, float width = float.PositiveInfinity)
    {
        var typesetter = take();

        try
        {
            return typesetter.Measure(text, style, width);
        }
        finally
        {
            idle.Add(typesetter);
        }
    }

    public void Dispose()
    {
        while (idle.TryTake(out var typesetter))
        {
            typesetter.Dispose();
        }

        shaper.Dispose();
    }

    private Typesetter take() => idle.TryTake(out var typesetter) ? typesetter : new Typesetter(shaper);
}
