using SkiaSharp;

namespace vrk.engine.art;

/// <summary>Draws pictures from recipes. Every call stands by itself and may run on any thread.</summary>
public static class ArtPainter
{
    /// <summary>Draws a picture of the given size in pixels. The caller owns it.</summary>
    public static SKImage Image(ArtRecipe recipe, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        Draw(surface.Canvas, new SKRect(0, 0, width, height), recipe);

        return surface.Snapshot();
    }

    /// <summary>Draws a picture into a part of a canvas.</summary>
    public static void Draw(SKCanvas canvas, SKRect bounds, ArtRecipe recipe)
    {
        canvas.Save();
        canvas.ClipRect(bounds);
        canvas.Translate(bounds.Left, bounds.Top);
        canvas.Scale(bounds.Height);
        var stage = new ArtStage(canvas, bounds.Size, recipe);

        switch (recipe.Kind)
        {
            case ArtKind.CardBack:
                CardBackPainter.Paint(stage);
                break;
            case ArtKind.Map:
                MapPainter.Paint(stage);
                break;
            case ArtKind.Pack:
                PackPainter.Paint(stage);
                break;
            default:
                paintScene(stage);
                break;
        }

        canvas.Restore();
    }

    private static void paintScene(ArtStage stage)
    {
        SkyPainter.Paint(stage);

        // An avatar shows only the nearest ridge, the others would cross its face.
        for (var i = stage.Kind == ArtKind.Avatar ? RidgePainter.Count - 1 : 0; i < RidgePainter.Count; i++)
        {
            if (i == RidgePainter.Count - 1)
            {
                paintSubject(stage);
            }

            RidgePainter.Paint(stage, i);
        }

        SparkPainter.PaintSparks(stage);
        SparkPainter.PaintVignette(stage, 0.85f);
    }

    private static void paintSubject(ArtStage stage)
    {
        switch (stage.Kind)
        {
            case ArtKind.Unit or ArtKind.Avatar:
                FigurePainter.Paint(stage, FigureShape.Creatures);
                break;
            case ArtKind.Relic:
                FigurePainter.Paint(stage, FigureShape.Relics);
                break;
            case ArtKind.Spell:
                SpellPainter.Paint(stage);
                break;
            case ArtKind.Site:
                SkylinePainter.Paint(stage);
                break;
        }
    }
}
