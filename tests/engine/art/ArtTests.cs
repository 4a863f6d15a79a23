/*
 * Tests that ArtPainter turns an ArtRecipe into the same picture each time, and that the pictures
 * keep certain properties. Some tests compare raw pixels of pictures with each other, or check
 * opacity, coverage and symmetry. Two others paint sheets of many pictures and hand them to
 * ImageCheck under a name. Recipes are fixed down to their seeds, so a failure can be repeated.
 */
using SkiaSharp;
using vrk.engine.art;
using vrk.testing;

namespace vrk.engine.tests.art;

public sealed class ArtTests
{
    /// <summary>
    /// The sheets below pick colours by index, so a new order here changes their pictures.
    /// </summary>
    private static readonly ArtColors[] colors =
        [ArtColors.Fire, ArtColors.Time, ArtColors.Justice, ArtColors.Primal, ArtColors.Shadow, ArtColors.None];

    [Fact]
    public void Recipe_GivesTheSamePictureOnEveryThread_AndAnotherForEverySeed()
    {
        var pictures = new byte[24][];
        // Each of the 8 seeds is drawn three times, spread over threads, so state shared between
        // drawings would show as a difference between pictures 0, 8 and 16.
        Parallel.For(0, pictures.Length, i => pictures[i] = draw(new ArtRecipe((ulong)(i % 8), ArtKind.Unit, ArtColors.Fire)));

        for (var i = 8; i < pictures.Length; i++)
        {
            Assert.Equal(pictures[i % 8], pictures[i]);
        }

        // Arrays compare by reference, so Distinct needs the bytes as text to find equal pictures.
        Assert.Equal(8, pictures.Select(Convert.ToHexString).Distinct().Count());
    }

    [Fact]
    public void Words_SayWhatThePictureShows()
    {
        var frog = draw(new ArtRecipe(1, ArtKind.Unit, ArtColors.Primal, Shows: "the frog who was late"));

        // Seed, kind and colours are the same, so only the words can make a difference: those
        // around "frog" must not count, while "hound" must.
        Assert.Equal(frog, draw(new ArtRecipe(1, ArtKind.Unit, ArtColors.Primal, Shows: "a frog")));
        Assert.NotEqual(frog, draw(new ArtRecipe(1, ArtKind.Unit, ArtColors.Primal, Shows: "hound")));
    }

    /// <summary>They are kept in a form that knows no holes.</summary>
    [Fact]
    public void PicturesWithAGround_AreFull()
    {
        string[] words = ["", "city", "sea", "arena", "forge", "isles", "woods", "road"];

        // Pack, Totem and Chest are left out, as this rule is not asked of them.
        foreach (var kind in Enum.GetValues<ArtKind>().Except([ArtKind.Pack, ArtKind.Totem, ArtKind.Chest]))
        {
            foreach (var shows in words)
            {
                using var image = ArtPainter.Image(new ArtRecipe(1, kind, ArtColors.Fire, Shows: shows), 100, 71);
                using var pixels = image.PeekPixels();
                Assert.True(pixels.ComputeIsOpaque(), $"{kind} {shows}");
            }
        }
    }

    [Theory]
    [InlineData(ArtKind.Unit)]
    [InlineData(ArtKind.Relic)]
    [InlineData(ArtKind.Site)]
    [InlineData(ArtKind.Spell)]
    public void WordsThatNoFigureHas_GiveAFigureToo(ArtKind kind)
    {
        for (var seed = 0ul; seed < 8; seed++)
        {
            using var image = ArtPainter.Image(new ArtRecipe(seed, kind, ArtColors.Time, Shows: "zorb of quux", IsAlone: true), 100, 112);
            using var bitmap = SKBitmap.FromImage(image);
            var pixels = bitmap.Pixels;

            // Of 11,200 pixels, 933 to 8,400 must be nearly solid: neither an empty picture nor a
            // filled rectangle passes. The next check also wants at least one fully clear pixel.
            Assert.InRange(pixels.Count(static pixel => pixel.Alpha > 200), pixels.Length / 12, pixels.Length * 3 / 4);
            Assert.Contains(pixels, static pixel => pixel.Alpha == 0);
        }
    }

    /// <summary>Cards keep their pictures from version to version: a difference here changes them all.</summary>
    [Fact]
    public void Picture_OfEveryKind()
    {
        using var surface = SKSurface.Create(new SKImageInfo(912, 600));
        var canvas = surface.Canvas;

        for (var i = 0; i < 12; i++)
        {
            // Cards 4 and 9 get a second colour, two places further on in the list: card 4 is
            // Shadow with Fire.
            ArtColors? second = i % 5 == 4 ? colors[(i + 2) % 6] : null;
            // Kinds are cast from 0 to 3, so reordering the first four values of ArtKind changes
            // this sheet.
            var recipe = new ArtRecipe(ArtRecipe.SeedOf($"card {i}"), (ArtKind)(i % 4), colors[i % 6], second);
            // Six columns of 152 fill the width of 912, and the two rows end at 232, above the
            // larger pictures that start at 240.
            ArtPainter.Draw(canvas, SKRect.Create(i % 6 * 152, i / 6 * 118, 150, 114), recipe);
        }

        ArtPainter.Draw(canvas, SKRect.Create(0, 240, 150, 150), new ArtRecipe(1, ArtKind.Avatar, ArtColors.Shadow));
        ArtPainter.Draw(canvas, SKRect.Create(15, 396, 120, 194), new ArtRecipe(6, ArtKind.Totem, ArtColors.Justice));
        ArtPainter.Draw(canvas, SKRect.Create(160, 240, 240, 350), new ArtRecipe(2, ArtKind.Pack, ArtColors.Fire));
        ArtPainter.Draw(canvas, SKRect.Create(410, 240, 245, 350), new ArtRecipe(3, ArtKind.CardBack, ArtColors.Primal));
        ArtPainter.Draw(canvas, SKRect.Create(662, 240, 250, 170), new ArtRecipe(4, ArtKind.Unit, ArtColors.Justice, Shows: "human lancer", IsAlone: true));
        ArtPainter.Draw(canvas, SKRect.Create(662, 420, 250, 170), new ArtRecipe(5, ArtKind.Background, ArtColors.Time));

        using var image = surface.Snapshot();
        ImageCheck.Matches("art", image);
    }

    [Fact]
    public void Picture_OfEveryPlace()
    {
        string[] places = ["city", "sea", "arena", "forge", "isles", "woods", "road"];
        using var surface = SKSurface.Create(new SKImageInfo(960, 270));

        for (var i = 0; i < places.Length; i++)
        {
            // Four columns of 240 in two rows leave the eighth cell free, and the two chests share
            // it.
            ArtPainter.Draw(
                surface.Canvas, SKRect.Create(i % 4 * 240, i / 4 * 135, 238, 133), new ArtRecipe(1, ArtKind.Place, colors[i % 6], Shows: places[i]));
        }

        ArtPainter.Draw(surface.Canvas, SKRect.Create(720, 140, 120, 120), new ArtRecipe(1, ArtKind.Chest, ArtColors.Time));
        ArtPainter.Draw(surface.Canvas, SKRect.Create(840, 140, 120, 120), new ArtRecipe(1, ArtKind.Chest, ArtColors.Time, Shows: "open"));

        using var image = surface.Snapshot();
        ImageCheck.Matches("places", image);
    }

    [Fact]
    public void CardBack_LooksTheSameUpsideDown()
    {
        using var image = ArtPainter.Image(new ArtRecipe(7, ArtKind.CardBack, ArtColors.Shadow), 250, 350);
        using var pixels = SKBitmap.FromImage(image);
        var far = 0;

        for (var y = 0; y < 350; y++)
        {
            for (var x = 0; x < 250; x++)
            {
                // A half turn takes (x, y) to (249 - x, 349 - y), so (0, 0) is compared with (249,
                // 349).
                var (here, there) = (pixels.GetPixel(x, y), pixels.GetPixel(249 - x, 349 - y));
                // A pixel counts as far off when its three channels differ by more than 48 in sum,
                // which lets slight differences at edges pass.
                far += Math.Abs(here.Red - there.Red) + Math.Abs(here.Green - there.Green) + Math.Abs(here.Blue - there.Blue) > 48 ? 1 : 0;
            }
        }

        // One in a hundred, 875 pixels, may be far off. The loops meet each pair from both sides,
        // so that is about 437 pairs.
        Assert.InRange(far, 0, 250 * 350 / 100);
    }

    private static byte[] draw(ArtRecipe recipe)
    {
        using var image = ArtPainter.Image(recipe, 100, 76);
        using var pixels = image.PeekPixels();

        // The span points into memory of the image, which is disposed on return, so the bytes have
        // to be copied out first.
        return pixels.GetPixelSpan().ToArray();
    }
}
