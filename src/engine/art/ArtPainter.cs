/*
 * Sets up a canvas for one picture and hands it to the painter for its kind. Image makes a surface
 * and calls Draw, which moves and scales the canvas so that the painters work in a space of height
 * 1, then wraps it in an ArtStage. Card backs, packs, totems and chests have painters of their
 * own; other kinds are painted as a lone subject or as a scene built up from back to front.
 */
using SkiaSharp;
using vrk.engine.art.figures;
using vrk.engine.art.lands;

namespace vrk.engine.art;

/// <summary>Draws pictures from recipes. Every call stands by itself and may run on any thread.</summary>
public static class ArtPainter
{
    /// <summary>Draws a picture of the given size in pixels. The caller owns it.</summary>
    public static SKImage Image(ArtRecipe recipe, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        Draw(surface.Canvas, new SKRect(0, 0, width, height), recipe);

        // The snapshot stays valid after the surface is disposed.
        return surface.Snapshot();
    }

    /// <summary>Draws a picture into a part of a canvas.</summary>
    public static void Draw(SKCanvas canvas, SKRect bounds, ArtRecipe recipe)
    {
        canvas.Save();
        canvas.ClipRect(bounds);
        canvas.Translate(bounds.Left, bounds.Top);
        // Both axes are scaled by the height, so a picture of 300 by 400 is 0.75 wide and 1 high.
        // This comes after the clip and the shift, because those are in the caller's units.
        canvas.Scale(bounds.Height);
        var stage = new ArtStage(canvas, bounds.Size, recipe);

        switch (recipe.Kind)
        {
            case ArtKind.CardBack:
                CardBackPainter.Paint(stage);
                break;
            case ArtKind.Pack:
                PackPainter.Paint(stage);
                break;
            case ArtKind.Totem:
                TotemPainter.Paint(stage);
                break;
            case ArtKind.Chest:
                ChestPainter.Paint(stage);
                break;
            default:
                if (recipe.IsAlone)
                {
                    paintSubject(stage);
                }
                else
                {
                    paintScene(stage);
                }

                break;
        }

        // Also takes back what a painter leaves on the canvas, such as the shift made by
        // ChestPainter.
        canvas.Restore();
    }

    private static void paintScene(ArtStage stage)
    {
        // A place paints sky, land and all else itself; only the sparks and the vignette below are
        // added to it.
        if (stage.Place is { } place)
        {
            place.Paint(stage);
        }
        else if (stage.Kind == ArtKind.Avatar)
        {
            SkyPainter.Paint(stage);
            paintSubject(stage);
        }
        else
        {
            SkyPainter.Paint(stage);
            LandPainter.PaintBehind(stage);
            paintSubject(stage);
            LandPainter.PaintInFront(stage);
        }

        SparkPainter.PaintSparks(stage);
        SparkPainter.PaintVignette(stage, 0.85f);
    }

    private static void paintSubject(ArtStage stage)
    {
        switch (stage.Kind)
        {
            case ArtKind.Avatar:
            // The condition belongs to units alone: an avatar is painted as a person whatever its
            // words are.
            case ArtKind.Unit when PersonPainter.IsPerson(stage.Recipe.Words):
                PersonPainter.Paint(stage);
                break;
            case ArtKind.Unit:
                FigurePainter.Paint(stage, FigureBook.Units);
                break;
            case ArtKind.Relic:
                FigurePainter.Paint(stage, FigureBook.Relics);
                break;
            case ArtKind.Spell when stage.Recipe.IsAlone:
                FigurePainter.Paint(stage, FigureBook.Spells);
                break;
            case ArtKind.Spell:
                SpellPainter.Paint(stage);
                break;
            case ArtKind.Site:
                FigurePainter.Paint(stage, FigureBook.Sites);
                break;
            // A background whose words the sites don't know matches no case, and its landscape
            // stays without a subject.
            case ArtKind.Background when FigureBook.Sites.Knows(stage.Recipe.Words):
                FigurePainter.Paint(stage, FigureBook.Sites);
                break;
        }
    }
}
