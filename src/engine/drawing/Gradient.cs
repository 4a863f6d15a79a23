using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>A shape that runs from one colour to the next. Clear colours let it fade out over what is below.</summary>
public sealed class Gradient : Shaped
{
    private Color[] colors = [];
    private float angle;
    private bool round;

    /// <summary>One colour or more, at equal distances.</summary>
    [Authored]
    public Color[] Colors
    {
        get => colors;
        set
        {
            if (!colors.AsSpan().SequenceEqual(value))
            {
                colors = value;
                Changed();
            }
        }
    }

    /// <summary>Where the colours run to, in degrees: 0 to the right, 90 downwards.</summary>
    [Authored]
    public float Angle
    {
        get => angle;
        set => Change(ref angle, value);
    }

    /// <summary>The colours run from the middle outwards and end at the nearest edges, such as a glow.</summary>
    [Authored]
    public bool Round
    {
        get => round;
        set => Change(ref round, value);
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (colors.Length == 0)
        {
            return;
        }

        DrawShape(painter.Canvas, new SKRect(0, 0, size.X, size.Y), painter.Fill(new GradientShape(colors, ShownTint, size, round ? null : angle)));
    }
}
