using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>A piece in the shape of its rectangle: with round corners, of which the upper ones may be rounder, as in an arch, or with a gable.</summary>
public abstract class Shaped : Visual
{
    private float radius;
    private float? topRadius;
    private float gable;

    /// <summary>Of the corners.</summary>
    [Authored]
    public float Radius
    {
        get => radius;
        set => Change(ref radius, value);
    }

    /// <summary>Of the upper corners; null if they are like the lower ones.</summary>
    [Authored]
    public float? TopRadius
    {
        get => topRadius;
        set => Change(ref topRadius, value);
    }

    /// <summary>How far below the middle of the upper edge its ends lie. Then the upper corners aren't round.</summary>
    [Authored]
    public float Gable
    {
        get => gable;
        set => Change(ref gable, value);
    }

    internal override float Corner => radius;

    /// <summary>Whether nothing is missing at its corners.</summary>
    protected bool IsRectangle => radius == 0 && topRadius is null or 0 && gable == 0;

    protected void DrawShape(SKCanvas canvas, SKRect bounds, SKPaint paint)
    {
        var most = MathF.Min(bounds.Width, bounds.Height) / 2;
        var round = MathF.Min(radius, most);

        if (gable > 0)
        {
            using var house = makeHouse(bounds, round);
            canvas.DrawPath(house, paint);
        }
        else if (topRadius is not null)
        {
            using var arch = makeArch(bounds, round);
            canvas.DrawRoundRect(arch, paint);
        }
        else
        {
            canvas.DrawRoundRect(bounds, round, round, paint);
        }
    }

    /// <summary>What is drawn from now on stays outside of the shape.</summary>
    protected void KeepOut(SKCanvas canvas, SKRect bounds)
    {
        var round = MathF.Min(radius, MathF.Min(bounds.Width, bounds.Height) / 2);

        if (gable > 0)
        {
            using var house = makeHouse(bounds, round);
            canvas.ClipPath(house, SKClipOperation.Difference, antialias: true);
        }
        else
        {
            using var arch = makeArch(bounds, round);
            canvas.ClipRoundRect(arch, SKClipOperation.Difference, antialias: true);
        }
    }

    private SKRoundRect makeArch(SKRect bounds, float round)
    {
        var top = topRadius is { } upper ? MathF.Min(upper, MathF.Min(bounds.Width, bounds.Height) / 2) : round;
        var (above, below) = (new SKPoint(top, top), new SKPoint(round, round));
        var arch = new SKRoundRect();
        arch.SetRectRadii(bounds, [above, above, below, below]);
        return arch;
    }

    private SKPath makeHouse(SKRect bounds, float round)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(bounds.MidX, bounds.Top);
        path.LineTo(bounds.Right, bounds.Top + gable);
        path.LineTo(bounds.Right, bounds.Bottom - round);
        path.ArcTo(new SKPoint(round, round), 0, SKPathArcSize.Small, SKPathDirection.Clockwise, new SKPoint(bounds.Right - round, bounds.Bottom));
        path.LineTo(bounds.Left + round, bounds.Bottom);
        path.ArcTo(new SKPoint(round, round), 0, SKPathArcSize.Small, SKPathDirection.Clockwise, new SKPoint(bounds.Left, bounds.Bottom - round));
        path.LineTo(bounds.Left, bounds.Top + gable);
        path.Close();
        return path.Detach();
    }
}
