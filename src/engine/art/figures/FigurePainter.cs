/*
 * Draws a figure at a given place on the stage. The static Paint does it all for a picture: it
 * finds the figure by the recipe's words, chooses how it is placed, then calls PaintGlow and
 * PaintPlates. Other painters can make an instance with their own place and call these two
 * themselves, the glow first, as it would otherwise cover the plates.
 */
using SkiaSharp;

namespace vrk.engine.art.figures;

/// <summary>Paints figures against the light: a glow around them, then their plates from the back to the front.</summary>
internal sealed class FigurePainter(ArtStage stage, FigurePlace place)
{
    private readonly Tones tones = stage.TonesAt(stage.Width);

    /// <summary>Paints what the picture's words ask for.</summary>
    public static void Paint(ArtStage stage, FigureBook book)
    {
        // The figure, its place and its plates draw from this one source in turn, so an added draw
        // changes those that follow.
        var random = ArtRandom.For(stage.Recipe.Seed, 20);
        var figure = book.Find(stage.Recipe.Words, ref random);

        // A sword lies across the picture, a shield stands in it.
        var isTilted = stage.Kind == ArtKind.Relic && figure.IsSlim;
        // Slim relics and all spells float, and only the slim relics are tilted; everything else
        // stands on the ground.
        var place = isTilted || stage.Kind == ArtKind.Spell
            ? FigurePlace.Floating(stage, ref random, isTilted)
            : FigurePlace.Standing(stage, figure, ref random);
        var painter = new FigurePainter(stage, place);
        painter.PaintGlow(figure);
        painter.PaintPlates(figure, ref random);
    }

    public void PaintGlow(params ReadOnlySpan<Figure> figures)
    {
        using var builder = new SKPathBuilder();

        foreach (var figure in figures)
        {
            foreach (var plate in figure.Plates)
            {
                // All outlines go into one path that is drawn once, so the half-transparent glow
                // does not add up where plates overlap.
                Outline.Add(builder, place.Of(plate.Outline));

                // Only a pair needs its mirror image here: a whole plate got its left half from
                // FigureReader, and a single one has none.
                if (plate.Cut == Cut.Pair)
                {
                    Outline.Add(builder, place.Of(plate.Mirrored.Outline));
                }
            }
        }

        using var silhouette = builder.Detach();
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.02f);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = Tones.Color(tones.Light, 0.75f) };
        stage.Canvas.DrawPath(silhouette, paint);
    }

    public void PaintPlates(Figure figure, ref ArtRandom random)
    {
        foreach (var plate in figure.Plates)
        {
            // Drawn for every plate, even a glowing one that has no use for it, so the number of
            // draws depends only on the number of plates. Both plates of a pair get the same
            // value.
            var cut = random.Next();
            paint(plate, cut);

            if (plate.Cut == Cut.Pair)
            {
                paint(plate.Mirrored, cut);
            }
        }

        foreach (var lamp in figure.Lamps)
        {
            LampPainter.Paint(stage, tones, lamp, place);
        }
    }

    private void paint(Plate plate, ulong cut)
    {
        var outline = place.Of(plate.Outline);

        if (plate.Stuff == Stuff.Glow)
        {
            LampPainter.PaintShining(stage, tones, outline);
        }
        else
        {
            new PlatePainter(stage, Materials.Of(stage, tones, plate.Stuff), plate, outline, cut).Paint(place.Center, place.Size);
        }
    }
}
