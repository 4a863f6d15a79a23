using vrk.engine.art.figures;

namespace vrk.engine.art;

/// <summary>A totem: three carved heads, one on top of the other.</summary>
internal static class TotemPainter
{
    private static readonly string[] heads = ["owl", "hound", "frog", "strider", "eater", "waystone", "chorister", "dragon", "rhino"];

    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 60);
        var first = random.Whole(0, heads.Length - 1);
        var step = random.Whole(1, 4);
        paint(stage, FigureBook.Relics.Find(["pole"], ref random), 0.52f, 0.42f, ref random);

        for (var i = 0; i < 3; i++)
        {
            var head = FigureBook.Units.Find([heads[(first + i * step) % heads.Length]], ref random);
            paint(stage, head, 0.76f - i * 0.255f, 0.155f, ref random);
        }
    }

    private static void paint(ArtStage stage, Figure figure, float height, float size, ref ArtRandom random)
    {
        var painter = new FigurePainter(stage, new FigurePlace(new Vector2(stage.Width / 2, height), Math.Min(size, stage.Width * 0.4f)));
        painter.PaintGlow(figure);
        painter.PaintPlates(figure, ref random);
    }
}
