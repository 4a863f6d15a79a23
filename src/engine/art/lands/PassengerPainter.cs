using vrk.engine.art.figures;

namespace vrk.engine.art.lands;

/// <summary>Persons who are in a place: far away, and seen from head to foot.</summary>
internal static class PassengerPainter
{
    private static readonly Vector3 lamplight = new(1, 0.78f, 0.4f);

    // Where a wanderer's lantern hangs.
    private static readonly Vector2 hook = new(0.63f, -1.26f);

    /// <summary>Somebody on the way, with a lantern on a staff.</summary>
    public static void PaintWanderer(ArtStage stage, Vector2 feet, float height) =>
        paint(stage, "wanderer", feet, height, isMirrored: false, place =>
        {
            Flare.Paint(stage.Canvas, place.Of(hook), 0.55f, lamplight, 0.9f);
            Flare.Paint(stage.Canvas, place.Of(hook), 0.09f, Vector3.One, 1);
        });

    /// <param name="stage">The picture.</param>
    /// <param name="name">A word of <c>content/art/standing.txt</c>.</param>
    /// <param name="feet">Where they stand.</param>
    /// <param name="height">With all that reaches over the head.</param>
    /// <param name="isMirrored">Whether left and right are exchanged.</param>
    public static void Paint(ArtStage stage, string name, Vector2 feet, float height, bool isMirrored = false) =>
        paint(stage, name, feet, height, isMirrored, static _ => { });

    private static void paint(ArtStage stage, string name, Vector2 feet, float height, bool isMirrored, Action<FigurePlace> paintMore)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 20);
        var figure = FigureBook.Standing.Find([name], ref random);
        var size = 1 / (figure.Bottom - figure.Top);
        var place = new FigurePlace(feet with { Y = feet.Y - figure.Bottom * size }, size, IsMirrored: isMirrored);

        // As large as on a card and then made small, so that their edges are fine too.
        stage.Canvas.Save();
        stage.Canvas.Scale(height, height, feet.X, feet.Y);
        new FigurePainter(stage, place).PaintPlates(figure, ref random);
        paintMore(place);
        stage.Canvas.Restore();
    }
}
