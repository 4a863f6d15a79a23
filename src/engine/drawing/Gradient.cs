using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>A rectangle with round corners that runs from one colour to the next. Clear colours let it fade out over what is below.</summary>
public sealed class Gradient : Visual
{
    private Color[] colors = [];
    private float angle;
    private float radius;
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

    /// <summary>Of the corners.</summary>
    [Authored]
    public float Radius
    {
        get => radius;
        set => Change(ref radius, value);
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

        var paint = painter.Fill(new GradientShape(colors, ShownTint, size, round ? null : angle));
        var corner = MathF.Min(radius, MathF.Min(size.X, size.Y) / 2);
        painter.Canvas.DrawRoundRect(0, 0, size.X, size.Y, corner, corner, paint);
    }
}
