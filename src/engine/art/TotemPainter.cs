using vrk.engine.art.figures;

namespace vrk.engine.art;

/// <summary>
/// A totem: carved heads, one on top of the other, before a pole. The words say which, from below, and how many there are already: "level"
/// has one of them, "level1" two. Others give a piece alone, so that each can move: "pole", "head owl" and "eyes owl", both of the same size.
/// </summary>
internal static class TotemPainter
{
    private const string level = "level";

    private static readonly string[] heads = ["owl", "hound", "frog", "strider", "eater", "waystone", "chorister", "dragon", "rhino"];

    public static void Paint(ArtStage stage)
    {
        var words = stage.Recipe.Words;
        string[] named = [.. words.Where(static word => FigureBook.Units.Knows([word]))];
        var random = ArtRandom.For(stage.Recipe.Seed, 60);

        if (named.Length == 0)
        {
            var (first, step) = (random.Whole(0, heads.Length - 1), random.Whole(1, 4));
            named = [.. Enumerable.Range(0, 3).Select(i => heads[(first + i * step) % heads.Length])];
        }

        if (words.Contains("head") || words.Contains("eyes"))
        {
            // As large as on the pole, with some room for the light around it.
            var (face, eyes) = divide(find(named[0], ref random));
            paint(stage, words.Contains("eyes") ? eyes : face, 0.5f, 0.323f, ref random);
            return;
        }

        paint(stage, FigureBook.Relics.Find(["pole"], ref random), 0.52f, 0.42f, ref random);

        if (words.Contains("pole"))
        {
            return;
        }

        var grown = words.Contains("whole") ? null : Array.Find(words, static word => word.StartsWith(level, StringComparison.Ordinal));
        var count = grown is null ? named.Length : int.TryParse(grown[level.Length..], out var taller) ? Math.Min(taller + 1, named.Length) : 1;

        for (var i = 0; i < count; i++)
        {
            paint(stage, find(named[i], ref random), 0.76f - i * 0.255f, 0.155f, ref random);
        }
    }

    private static Figure find(string head, ref ArtRandom random) => FigureBook.Units.Find([head], ref random);

    /// <summary>Takes the eyes out of a figure: what shines, and what lies on that.</summary>
    private static (Figure Face, Figure Eyes) divide(Figure figure)
    {
        var shining = figure.Plates.Where(static plate => plate.Stuff == Stuff.Glow).ToArray();
        var eyes = figure.Plates.Where(plate => shining.Any(eye => eye.Cut == plate.Cut && plate.Outline.All(point => isWithin(point, eye.Outline)))).ToArray();
        return (figure with { Plates = [.. figure.Plates.Except(eyes)], Lamps = [.. figure.Lamps.Where(static lamp => !lamp.IsEye)] },
            figure with { Plates = eyes, Lamps = [.. figure.Lamps.Where(static lamp => lamp.IsEye)] });
    }

    private static bool isWithin(Vector2 point, Vector2[] outline) =>
        point.X >= outline.Min(static corner => corner.X) && point.X <= outline.Max(static corner => corner.X)
        && point.Y >= outline.Min(static corner => corner.Y) && point.Y <= outline.Max(static corner => corner.Y);

    private static void paint(ArtStage stage, Figure figure, float height, float size, ref ArtRandom random)
    {
        var painter = new FigurePainter(stage, new FigurePlace(new Vector2(stage.Width / 2, height), Math.Min(size, stage.Width * 0.4f)));
        painter.PaintGlow(figure);
        painter.PaintPlates(figure, ref random);
    }
}
