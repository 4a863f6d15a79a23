/*
 * Draws the icons on one sheet for ImageCheck to compare, then checks how names resolve: two names
 * may share one icon, and an unknown name gives something visible and a single warning in the
 * game's log.
 */
using SkiaSharp;
using vrk.engine.art;
using vrk.testing;

namespace vrk.engine.tests.art;

public sealed class IconTests
{
    [Fact]
    public void Picture_OfAllIcons()
    {
        using var surface = SKSurface.Create(new SKImageInfo(480, 380));
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xFFE3AE4C) };
        surface.Canvas.Clear(new SKColor(0xFF1B202D));
        var count = 0;

        // Several names may give the same icon, so Distinct keeps it from being drawn twice.
        foreach (var icon in Icons.Names.Select(Icons.Get).Distinct())
        {
            // Ten to a row: icon 23 goes to column 3 of row 2, at 149, 132.
            icon.Draw(surface.Canvas, SKRect.Create(8 + count % 10 * 47, 8 + count / 10 * 62, 40, 40), paint);
            count++;
        }

        using var image = surface.Snapshot();
        ImageCheck.Matches("icons", image);
        // Draw must leave the caller's paint in its colour.
        Assert.Equal(new SKColor(0xFFE3AE4C), paint.Color);
    }

    [Fact]
    public void GamesOwnNames_ShowTheColoursSigns() => Assert.Same(Icons.Get("fire-pip"), Icons.Get("TextIcons/FireIcon"));

    [Fact]
    public void UnknownName_GivesAStandIn_AndIsReportedOnce()
    {
        using var game = new HeadlessGame();
        using var surface = SKSurface.Create(new SKImageInfo(24, 24));
        using var paint = new SKPaint { Color = SKColors.White };

        Icons.Get("no such icon").Draw(surface.Canvas, SKRect.Create(24, 24), paint);
        // Asked again to show that no second warning follows.
        Icons.Get("no such icon");

        using var image = surface.Snapshot();
        using var pixels = SKBitmap.FromImage(image);
        Assert.Contains(pixels.Pixels, pixel => pixel == SKColors.White);
        Assert.Equal(["Warning: There is no icon \"no such icon\"."], game.Log);
    }
}
