/*
 * Paints one tower on the canvas in layers: walls with roof, light on the side of the sun, bands
 * of stone, then lit windows. Paint builds the outline once, and paintLitSide fills it again
 * through a clip, so the light follows the roof as well. The caller's random source is used by
 * shapeOf and then by paintWindows. How many lots a tower takes depends on its roof and windows
 * only through the lit ones, so one tower's settings can change those painted after it.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>Paints towers with roofs of several kinds, bands of stone and lit windows.</summary>
internal static class TowerPainter
{
    private const float bandStep = 0.075f;
    private const float storey = 0.017f;

    private static readonly Vector3 candlelight = new(1, 0.86f, 0.55f);

    public static void Paint(ArtStage stage, Tower tower, ref ArtRandom random)
    {
        var top = tower.Foot.Y - tower.Height;
        using var walls = shapeOf(tower, ref random);
        // The gradient begins 2.4 widths above the walls, so the roof takes part in the change of
        // colour.
        using var paint = Brush.Down(tower.Top, tower.Bottom, top - tower.Width * 2.4f, tower.Foot.Y);
        stage.Canvas.DrawPath(walls, paint);
        paintLitSide(stage, tower, walls);
        paintBands(stage, tower);
        paintWindows(stage, tower, ref random);
    }

    private static SKPath shapeOf(Tower tower, ref ArtRandom random)
    {
        var (x, ground) = (tower.Foot.X, tower.Foot.Y);
        var (size, half, top) = (tower.Width, tower.Width / 2, ground - tower.Height);
        // Drawn before the kind is known, though only the spire uses it, so each kind takes the
        // same number of lots.
        var roof = size * random.Range(1.5f, 3.2f);
        using var walls = new SKPathBuilder();
        // The foot is 1.2 times as wide as the top of the walls.
        walls.MoveTo(x - half * 1.2f, ground);
        walls.LineTo(x - half, top);

        switch (random.Whole(0, 4))
        {
            case 3:
                // A dome.
                walls.CubicTo(x - half * 1.7f, top - size * 0.6f, x - half * 0.2f, top - size * 0.9f, x, top - size * 1.9f);
                walls.CubicTo(x + half * 0.2f, top - size * 0.9f, x + half * 1.7f, top - size * 0.6f, x + half, top);
                break;
            case 4:
                // A broken end.
                walls.LineTo(x - half * 0.2f, top - size * 0.9f);
                walls.LineTo(x + half * 0.9f, top - size * 0.3f);
                break;
            // Takes each value but 3 and 4. The tip lies 1.4 roofs above the walls, so a roof of 2
            // widths gives a spire of 2.8 widths.
            default:
                // A gallery with a spire.
                walls.LineTo(x - half * 1.3f, top - size * 0.12f);
                walls.LineTo(x - half * 1.3f, top - size * 0.4f);
                walls.LineTo(x - half * 0.8f, top - size * 0.4f);
                walls.QuadTo(x - half * 0.25f, top - roof * 0.4f, x, top - roof * 1.4f);
                walls.QuadTo(x + half * 0.25f, top - roof * 0.4f, x + half * 0.8f, top - size * 0.4f);
                walls.LineTo(x + half * 1.3f, top - size * 0.4f);
                walls.LineTo(x + half * 1.3f, top - size * 0.12f);
                break;
        }

        walls.LineTo(x + half, top);
        walls.LineTo(x + half * 1.2f, ground);
        walls.Close();
        return walls.Detach();
    }

    private static void paintLitSide(ArtStage stage, Tower tower, SKPath walls)
    {
        var (x, edge) = (tower.Foot.X, tower.Width * 0.15f);
        var light = stage.TonesAt(x).Light;
        // The strip begins 0.15 of a width past the middle, towards the sun. Its reach of 1 is
        // merely ample, as the walls limit what gets painted.
        var side = stage.Sun.X > x ? new SKRect(x + edge, 0, x + 1, 1) : new SKRect(x - 1, 0, x - edge, 1);
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, tower.Foot.Y - tower.Height * 1.2f), new SKPoint(0, tower.Foot.Y),
            [Tones.Color(light, 0.5f), Tones.Color(light, 0.04f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        // Restoring the canvas afterwards keeps the clip from cutting off the bands and windows.
        stage.Canvas.Save();
        stage.Canvas.ClipRect(side, antialias: true);
        stage.Canvas.DrawPath(walls, paint);
        stage.Canvas.Restore();
    }

    private static void paintBands(ArtStage stage, Tower tower)
    {
        // Bands are as wide as the foot, so higher up they stand out a little on both sides of the
        // walls.
        var (left, width) = (tower.Foot.X - tower.Width * 0.6f, tower.Width * 1.2f);
        using var shade = new SKPaint { IsAntialias = true, Color = Tones.Color(tower.Top * 0.7f, 0.8f) };
        using var light = new SKPaint { IsAntialias = true, Color = Tones.Color(stage.TonesAt(left).Light, 0.22f) };

        // A tower 0.36 high gets four bands, 0.05, 0.125, 0.2 and 0.275 below its top; one of 0.08
        // or less gets none.
        for (var y = tower.Foot.Y - tower.Height + 0.05f; y < tower.Foot.Y - 0.03f; y += bandStep)
        {
            stage.Canvas.DrawRect(left, y, width, 0.005f, shade);
            stage.Canvas.DrawRect(left, y - 0.0015f, width, 0.0016f, light);
        }
    }

    private static void paintWindows(ArtStage stage, Tower tower, ref ArtRandom random)
    {
        using var paint = new SKPaint { IsAntialias = true };

        for (var y = tower.Foot.Y - tower.Height + storey; y < tower.Foot.Y - 0.02f; y += storey)
        {
            for (var column = -1; column <= 1; column++)
            {
                // A Life of 0 still lights 9 of 100 windows on average, and 1 lights 21. Dark
                // windows are not painted at all.
                if (random.Chance(0.09f + tower.Life * 0.12f))
                {
                    var x = tower.Foot.X + column * tower.Width * 0.27f;
                    // A faint, wider glow goes first, so the bright pane lies on top of it.
                    paint.Color = Tones.Color(candlelight, 0.16f);
                    stage.Canvas.DrawCircle(x, y, 0.0055f, paint);
                    paint.Color = Tones.Color(candlelight, random.Range(0.55f, 1));
                    stage.Canvas.DrawRoundRect(x - 0.0014f, y - 0.003f, 0.0028f, 0.006f, 0.0014f, 0.0014f, paint);
                }
            }
        }
    }
}
