using SkiaSharp;

namespace vrk.engine.art;

/// <summary>
/// Makes icons of cut stones: facets that catch the light from the upper left around a flat table, on which a number can
/// stand. The stone has the icon's colour.
/// </summary>
internal static class CutStone
{
    private static readonly SKColor metal = new(0xFFCFA45A);
    private static readonly SKColor ground = new(0xFF14100C);
    private static readonly Vector2 light = Vector2.Normalize(new Vector2(-0.45f, -0.9f));

    /// <summary>A stone in a metal setting.</summary>
    /// <param name="table">How large the table is, as a part of the stone.</param>
    /// <param name="outline">The corners, clockwise.</param>
    public static IconShape Set(float table, params Vector2[] outline)
    {
        var layers = new List<IconLayer> { new(polygon(outline, 1), Own: ground) };
        addFacets(layers, outline, 0.96f, 0.84f, metal, 0.55f);
        layers.Add(new IconLayer(polygon(outline, 0.85f), Own: ground));
        addStone(layers, outline, 0.81f, table);
        return new IconShape([.. layers]);
    }

    /// <summary>Diamonds in a row, each given by its middle and half its size.</summary>
    public static IconShape Diamonds(params (float X, float Width, float Height)[] stones)
    {
        var layers = new List<IconLayer>();

        foreach (var (x, width, height) in stones)
        {
            const float y = IconShape.Side / 2;
            Vector2[] outline = [new(x, y - height), new(x + width, y), new(x, y + height), new(x - width, y)];
            layers.Add(new IconLayer(polygon(outline, 1), Own: ground));
            addStone(layers, outline, 0.8f, 0.5f);
        }

        return new IconShape([.. layers]);
    }

    /// <summary>A star without a table, whose facets meet in its middle.</summary>
    /// <param name="inner">How far its inner corners are from the middle, as a part of the outer ones.</param>
    public static IconShape Star(int points, float inner)
    {
        var outline = new Vector2[points * 2];

        for (var i = 0; i < outline.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((float)i / outline.Length * MathF.Tau);
            outline[i] = new Vector2(IconShape.Side / 2) * (Vector2.One + (new Vector2(sin, -cos) * (i % 2 == 0 ? 1 : inner)));
        }

        var layers = new List<IconLayer> { new(polygon(outline, 1), -0.1f) };
        addFacets(layers, outline, 1, 0, null, 0.4f);
        return new IconShape([.. layers]);
    }

    /// <summary>A round stone without a setting, with a ring of facets around a flat face: a sun or a moon.</summary>
    public static IconShape Disc(int corners)
    {
        var outline = Regular(corners, IconShape.Side / 2);
        var layers = new List<IconLayer> { new(polygon(outline, 1), -0.12f) };
        addFacets(layers, outline, 1, 0.84f, null, 0.5f);
        layers.Add(new IconLayer(polygon(outline, 0.845f), -0.04f));
        addFacets(layers, outline, 0.84f, 0, null, 0.14f);
        return new IconShape([.. layers]);
    }

    /// <summary>The corners of a regular form that stands on an edge.</summary>
    public static Vector2[] Regular(int corners, float radius)
    {
        var outline = new Vector2[corners];

        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) / corners * MathF.Tau);
            outline[i] = new Vector2(IconShape.Side / 2) + (new Vector2(sin, -cos) * radius);
        }

        return outline;
    }

    private static void addStone(List<IconLayer> layers, Vector2[] outline, float size, float table)
    {
        // Below the facets, or their seams would show what is behind.
        layers.Add(new IconLayer(polygon(outline, size), -0.2f));
        addFacets(layers, outline, size, size * table, null, 0.42f);
        layers.Add(new IconLayer(polygon(outline, size * table), -0.08f));
    }

    private static void addFacets(List<IconLayer> layers, Vector2[] outline, float outer, float inner, SKColor? own, float contrast)
    {
        var (around, within) = (shrink(outline, outer), shrink(outline, inner));

        for (var i = 0; i < outline.Length; i++)
        {
            var next = (i + 1) % outline.Length;
            var along = Vector2.Normalize(outline[next] - outline[i]);
            var shade = Vector2.Dot(new Vector2(along.Y, -along.X), light) * contrast;
            layers.Add(new IconLayer(Outline.Of([around[i], around[next], within[next], within[i]]), shade, own));
        }
    }

    private static SKPath polygon(Vector2[] outline, float size) => Outline.Of(shrink(outline, size));

    private static SKPoint[] shrink(Vector2[] outline, float size)
    {
        var low = outline.Aggregate(Vector2.Min);
        var high = outline.Aggregate(Vector2.Max);
        var middle = (low + high) / 2;
        return Array.ConvertAll(outline, corner => new SKPoint(
            middle.X + ((corner.X - middle.X) * size), middle.Y + ((corner.Y - middle.Y) * size)));
    }
}
