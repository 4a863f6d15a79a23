using SkiaSharp;
using vrk.engine.ui;

namespace vrk.engine.drawing;

/// <summary>A shape filled from one colour at the top to another at the bottom, with an edge and a soft shadow.</summary>
public sealed class Panel : Shaped
{
    private Color top = Color.White;
    private Color? bottom;
    private Color edge = Color.Clear;
    private float edgeWidth = 1;
    private Color shadow = Color.Clear;
    private float shadowBlur = 12;
    private float shadowDrop = 6;

    [Authored]
    public Color Top
    {
        get => top;
        set => Change(ref top, value);
    }

    /// <summary>Null fills all with the top colour.</summary>
    [Authored]
    public Color? Bottom
    {
        get => bottom;
        set => Change(ref bottom, value);
    }

    [Authored]
    public Color Edge
    {
        get => edge;
        set => Change(ref edge, value);
    }

    [Authored]
    public float EdgeWidth
    {
        get => edgeWidth;
        set => Change(ref edgeWidth, value);
    }

    [Authored]
    public Color Shadow
    {
        get => shadow;
        set => Change(ref shadow, value);
    }

    [Authored]
    public float ShadowBlur
    {
        get => shadowBlur;
        set => Change(ref shadowBlur, value);
    }

    /// <summary>How far below the panel its shadow lies.</summary>
    [Authored]
    public float ShadowDrop
    {
        get => shadowDrop;
        set => Change(ref shadowDrop, value);
    }

    internal override PieceColors OwnColors => new(Tint, top, bottom ?? top, edge, shadow);

    public override float Bleed => shadow.A > 0 ? shadowBlur + MathF.Abs(shadowDrop) : edge.A > 0 ? edgeWidth / 2 : 0;

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        var bounds = new SKRect(0, 0, size.X, size.Y);
        var colors = Styled?.Now ?? OwnColors;

        if (colors.Tint.A == 0)
        {
            return;
        }

        if (colors.Shadow.A > 0 && painter.HasShadows)
        {
            // What stands within a mere frame shall be seen, so its light or shadow lies only around it.
            var isFrame = colors.Edge.A > 0 && colors.Top.A + colors.Bottom.A == 0;

            if (isFrame)
            {
                painter.Canvas.Save();
                KeepOut(painter.Canvas, bounds);
            }

            var paint = painter.Shadow(colors.Shadow, shadowBlur);
            DrawShape(painter.Canvas, new SKRect(0, shadowDrop, size.X, size.Y + shadowDrop), paint);

            if (isFrame)
            {
                painter.Canvas.Restore();
            }
        }

        if (colors.Top.A + colors.Bottom.A > 0)
        {
            DrawShape(painter.Canvas, bounds, painter.FillDown(colors.Top * colors.Tint, colors.Bottom * colors.Tint, size.Y));
        }

        if (colors.Edge.A > 0)
        {
            DrawShape(painter.Canvas, bounds, painter.Stroke(colors.Edge * colors.Tint, edgeWidth));
        }
    }
}
