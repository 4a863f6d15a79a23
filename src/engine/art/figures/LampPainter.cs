/*
 * Paints lamps, which are eyes or stones, and glowing plates as light in layers, from a soft glow
 * to a nearly white core. FigurePainter calls Paint for lamps once the plates are done, and
 * PaintShining for plates of Glow in their turn among the others; a stone uses PaintShining too,
 * with a diamond as its outline.
 */
using SkiaSharp;

namespace vrk.engine.art.figures;

/// <summary>Paints what shines on a figure.</summary>
internal static class LampPainter
{
    public static void Paint(ArtStage stage, Tones tones, Lamp lamp, FigurePlace place)
    {
        var reach = lamp.Size * place.Size;
        var center = place.Of(lamp.Place);

        if (lamp.IsEye)
        {
            // Mirrored in the figure's own coordinates, before it is placed, so that both eyes
            // follow its turn and tilt.
            var other = place.Of(lamp.Place with { X = -lamp.Place.X });
            // The sides are compared after placing, because a mirrored figure has its right eye on
            // the left. The sign makes each outer corner point away from the other eye.
            paintEye(stage, tones, center, center.X > other.X ? reach : -reach, lamp.Slant);
            paintEye(stage, tones, other, center.X > other.X ? -reach : reach, lamp.Slant);
        }
        else
        {
            // A diamond twice the reach high and one and a half times as wide as the reach.
            var (up, right) = (new Vector2(0, reach), new Vector2(reach * 0.75f, 0));
            Flare.Paint(stage.Canvas, center, reach * 3.2f, tones.Light, 0.9f);
            PaintShining(stage, tones, [center - up, center + right, center + up, center - right]);
        }
    }

    /// <summary>A plate of light.</summary>
    public static void PaintShining(ArtStage stage, Tones tones, Vector2[] outline)
    {
        using var path = Outline.Of(outline);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.012f);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = Tones.Color(tones.Light, 0.9f) };
        stage.Canvas.DrawPath(path, paint);
        paint.MaskFilter = null;
        // Goes sharp over the blurred layer. Lighten covers 0.65 of the way to white: 0.4 becomes
        // 0.79.
        paint.Color = Tones.Color(Tones.Lighten(tones.Light, new Vector3(0.65f)));
        stage.Canvas.DrawPath(path, paint);
    }

    /// <param name="reach">From its middle to the outer corner, which is on the left if this is negative.</param>
    private static void paintEye(ArtStage stage, Tones tones, Vector2 center, float reach, float slant)
    {
        var (x, y) = (center.X, center.Y);
        var height = MathF.Abs(reach);
        Flare.Paint(stage.Canvas, center, height * 2.2f, tones.Light, 0.9f);
        using var eye = new SKPathBuilder();
        // Starts at the inner corner, runs along the upper lid to the outer one and back along the
        // lower. Height has no sign, so a positive slant lifts the outer corner of both eyes. A
        // curve goes only half as far as its control point: without slant the lids reach 0.25
        // above and 0.3 below the middle, as parts of the height.
        eye.MoveTo(x - reach, y + height * slant);
        eye.QuadTo(x, y - height * 0.5f, x + reach, y - height * slant);
        eye.QuadTo(x + reach * 0.1f, y + height * 0.6f, x - reach, y + height * slant);
        using var path = eye.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = Tones.Color(Tones.Lighten(tones.Light, new Vector3(0.75f))) };
        stage.Canvas.DrawPath(path, paint);
    }
}
