/*
 * Paints a symmetrical site from back to front: a glow, pairs of towers from the outermost
 * inwards, the keep in the middle, then a wall with a gate. Paint rolls the measures of each tower
 * into a Tower, and paint draws that value on both sides, with its roof, its sunlit half and its
 * windows. The windows come from the seed inside Tower, which is why both copies have the same
 * ones lit. The order of drawing is what puts one thing in front of another, and the order of
 * random draws decides the whole site.
 */
using System.Numerics;
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>A site: towers against the sky, the two sides alike, with lit windows.</summary>
internal static class SkylinePainter
{
    /// <summary>
    /// Heights of towers and wall are measured upwards from here, while y grows downwards. Their
    /// shapes go on below this line, so no lower edge shows on it.
    /// </summary>
    private const float ground = 0.84f;

    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 20);
        var tones = stage.TonesAt(stage.Width);
        var middle = stage.Width / 2;
        var style = random.Whole(0, 3);
        var pairs = random.Whole(3, 5);
        var reach = random.Range(0.4f, 0.5f);
        var keep = random.Range(0.58f, 0.7f);
        Flare.Paint(stage.Canvas, new Vector2(middle, 0.5f), 0.6f, tones.Light, 0.6f);

        // From the outermost towers inwards, so that the higher ones stand in front.
        for (var i = pairs; i >= 0; i--)
        {
            // With four pairs, the towers of i = 2 stand at 0.55 of reach, and i = 0 gives 0, the
            // middle.
            var away = reach * MathF.Pow(i / (float)pairs, 0.85f);
            // Falls quickly next to the middle: with four pairs and a keep of 0.6, i = 1 gives
            // 0.42 before the random factor. The middle tower takes keep without that factor,
            // which leaves its walls the highest.
            var height = float.Lerp(keep, 0.24f, MathF.Sqrt(i / (float)pairs)) * random.Range(0.8f, 1.1f);
            var width = i == 0 ? random.Range(0.12f, 0.17f) : random.Range(0.045f, 0.11f);
            var tower = new Tower(width, i == 0 ? keep : height, style, random.Range(0.7f, 1.2f), random.Next());

            // The middle tower has no twin. Painted twice on one spot, its translucent light and
            // window glows would add up.
            if (i > 0)
            {
                paint(stage, tower, middle - away, tones);
            }

            paint(stage, tower, middle + away, tones);
        }

        paintWall(stage, middle, reach * random.Range(0.75f, 1), random.Range(0.08f, 0.15f), tones);
    }

    /// <summary>The wall in front, with a lit gate in its middle.</summary>
    private static void paintWall(ArtStage stage, float middle, float reach, float height, Tones tones)
    {
        const int teeth = 12;
        var top = ground - height;
        using var wall = new SKPathBuilder();
        wall.MoveTo(middle - reach, 1);

        // Each step is a twelfth of reach wide, so 24 steps span the wall from middle - reach to
        // middle + reach. Even steps are the raised teeth, odd ones the gaps.
        for (var i = 0; i < teeth * 2; i++)
        {
            var x = middle - reach + reach * i / teeth;
            var y = i % 2 == 0 ? top : top + 0.014f;
            wall.LineTo(x, y);
            wall.LineTo(x + reach / teeth, y);
        }

        wall.LineTo(middle + reach, 1);
        wall.Close();
        using var path = wall.Detach();
        using var stone = SKShader.CreateLinearGradient(
            new SKPoint(0, top), new SKPoint(0, ground + 0.04f),
            [Tones.Color(Vector3.Lerp(tones.Deep, tones.Main, 0.3f)), Tones.Color(tones.Deep * 0.5f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = stone };
        stage.Canvas.DrawPath(path, paint);

        using var gate = new SKPathBuilder();
        gate.MoveTo(middle - 0.026f, 1);
        gate.LineTo(middle - 0.026f, top + height * 0.55f);
        gate.QuadTo(middle - 0.022f, top + height * 0.3f, middle, top + height * 0.22f);
        gate.QuadTo(middle + 0.022f, top + height * 0.3f, middle + 0.026f, top + height * 0.55f);
        gate.LineTo(middle + 0.026f, 1);
        gate.Close();
        using var opening = gate.Detach();
        // The gate has one plain colour, which the stone shader would override.
        paint.Shader = null;
        paint.Color = Tones.Color(Tones.Lighten(tones.Light, new Vector3(0.4f)));
        stage.Canvas.DrawPath(opening, paint);
        Flare.Paint(stage.Canvas, new Vector2(middle, top + height * 0.8f), 0.13f, tones.Light, 0.6f);
    }

    /// <summary>
    /// The outline goes from the left foot to the left top corner, over the roof and down the right
    /// side. Each style starts at that corner, and the line after the switch leads to the right
    /// one. The tower is moved to x, not mirrored, so a broken crystal has its high point on the
    /// left on both sides.
    /// </summary>
    private static void paint(ArtStage stage, Tower tower, float x, Tones tones)
    {
        var half = tower.Width / 2;
        var top = ground - tower.Height;
        // The cap keeps wide towers from growing huge roofs: a width of 0.16 would give 0.208 and
        // gets 0.13. Battlements then shrink to 0.35 of that.
        var roof = Math.Min(half * 2.6f, 0.13f) * (tower.Style == 3 ? 0.35f : 1) * tower.Roof;
        using var body = new SKPathBuilder();
        body.MoveTo(x - half * 1.15f, ground + 0.1f);
        body.LineTo(x - half, top);

        switch (tower.Style)
        {
            case 0:
                // A spire over a wider ledge.
                body.LineTo(x - half * 1.35f, top);
                body.LineTo(x, top - roof);
                body.LineTo(x + half * 1.35f, top);
                break;
            case 1:
                // A dome with a needle.
                body.CubicTo(x - half * 1.6f, top - roof * 0.45f, x - half * 0.3f, top - roof * 0.6f, x, top - roof * 1.1f);
                body.CubicTo(x + half * 0.3f, top - roof * 0.6f, x + half * 1.6f, top - roof * 0.45f, x + half, top);
                break;
            case 2:
                // A broken crystal.
                body.LineTo(x - half * 0.35f, top - roof * 0.9f);
                body.LineTo(x + half * 0.5f, top - roof * 0.4f);
                break;
            default:
                // Battlements.
                body.LineTo(x - half * 1.3f, top - roof * 0.25f);
                body.LineTo(x - half * 1.3f, top - roof);
                body.LineTo(x - half * 0.65f, top - roof);
                body.LineTo(x - half * 0.65f, top - roof * 0.5f);
                body.LineTo(x - half * 0.3f, top - roof * 0.5f);
                body.LineTo(x - half * 0.3f, top - roof);
                body.LineTo(x + half * 0.3f, top - roof);
                body.LineTo(x + half * 0.3f, top - roof * 0.5f);
                body.LineTo(x + half * 0.65f, top - roof * 0.5f);
                body.LineTo(x + half * 0.65f, top - roof);
                body.LineTo(x + half * 1.3f, top - roof);
                body.LineTo(x + half * 1.3f, top - roof * 0.25f);
                break;
        }

        body.LineTo(x + half, top);
        body.LineTo(x + half * 1.15f, ground + 0.1f);
        body.Close();
        using var path = body.Detach();
        using var paint = new SKPaint { IsAntialias = true };
        // Clamp carries the end colours on to the dome's tip, which rises to 1.1 roofs, and to the
        // feet below ground.
        using var walls = SKShader.CreateLinearGradient(
            new SKPoint(0, top - roof), new SKPoint(0, ground),
            [Tones.Color(tones.Deep * 0.55f), Tones.Color(Vector3.Lerp(tones.Deep, tones.Main, 0.4f))], SKShaderTileMode.Clamp);
        paint.Shader = walls;
        stage.Canvas.DrawPath(path, paint);

        // The half that faces the sun.
        var toSun = stage.Sun.X > x ? 1 : -1;
        stage.Canvas.Save();
        // The same path is laid over itself in translucent light, cut off a little beside the
        // centre line. Restore has to follow before the windows, or those on the dark side would
        // be cut away.
        stage.Canvas.ClipRect(toSun > 0 ? new SKRect(x + half * 0.15f, 0, x + 1, 1) : new SKRect(x - 1, 0, x - half * 0.15f, 1), antialias: true);
        using var lit = SKShader.CreateLinearGradient(
            new SKPoint(0, top - roof), new SKPoint(0, ground),
            [Tones.Color(tones.Light, 0.5f), Tones.Color(tones.Main, 0.25f)], SKShaderTileMode.Clamp);
        paint.Shader = lit;
        stage.Canvas.DrawPath(path, paint);
        stage.Canvas.Restore();
        paintWindows(stage, tower, x, top, tones);
    }

    private static void paintWindows(ArtStage stage, Tower tower, float x, float top, Tones tones)
    {
        // A new generator from the tower's seed starts the same sequence for both copies.
        var random = new ArtRandom(tower.Seed);
        using var paint = new SKPaint { IsAntialias = true };
        var width = 0.0075f;

        // Rows keep clear of the roof and the ground: walls 0.24 high begin at y = 0.63 and get
        // five rows, the last at about 0.774.
        for (var y = top + 0.03f; y < ground - 0.04f; y += 0.036f)
        {
            for (var column = -1; column <= 1; column++)
            {
                if (!random.Chance(0.3f))
                {
                    continue;
                }

                // Columns spread with the tower while windows keep their size. Even at a width of
                // 0.045 they are 0.012 apart, more than the 0.0075 of a window.
                var left = x + column * tower.Width * 0.27f - width / 2;
                paint.Color = Tones.Color(tones.Light, 0.22f);
                // The glow is centred on the window, which is two widths high, and comes first so
                // that the bright pane lies on top.
                stage.Canvas.DrawCircle(left + width / 2, y + width, width * 1.9f, paint);
                paint.Color = Tones.Color(Tones.Lighten(tones.Light, new Vector3(0.55f)), random.Range(0.6f, 1));
                stage.Canvas.DrawRoundRect(left, y, width, width * 2, width / 2, width / 2, paint);
            }
        }
    }

    /// <summary>
    /// Width is measured at the top of the walls and Height leaves out the roof; Roof is a factor
    /// on the roof's height, not a length.
    /// </summary>
    private readonly record struct Tower(float Width, float Height, int Style, float Roof, ulong Seed);
}
