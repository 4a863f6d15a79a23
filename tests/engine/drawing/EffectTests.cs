/*
 * Paints a red panel through the shipped effects and compares the pixel at (50, 50) with known
 * colours. The constructor builds the scene of canvas and panel; a test then changes the panel or
 * adds a Still, an Image or a CountPaints, and calls middle(), which paints the scene anew and
 * reads the pixel. xUnit makes a new instance for each test case, so what one case does to the
 * scene does not reach the next.
 */
using SkiaSharp;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.engine.tests.drawing;

/// <summary>The shipped effects, on a red panel that is 80 pixels wide and on a picture of it.</summary>
public sealed class EffectTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(100, 100));
    private readonly Panel panel;

    public EffectTests()
    {
        game.Engine.Drawing.SetScreenSize(new Vector2(100, 100));
        // The picture of a still is then there in the same paint that asks for it, so middle() can
        // be compared without waiting for threads.
        game.Engine.Drawing.DrawsStillsAtOnce = true;
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        // As high as the screen, so that one canvas unit is one pixel and the panel covers the
        // middle with its 80 units.
        canvas.ReferenceHeight = 100;
        var owner = SceneObject.WithRect("piece", canvas.Transform);
        ((RectTransform)owner.Transform).SizeDelta = new Vector2(80, 80);
        panel = owner.AddComponent<Panel>();
        panel.Top = Color.Parse("#C80000");
    }

    public void Dispose()
    {
        surface.Dispose();
        game.Dispose();
    }

    [Theory]
    [InlineData("grey", 1, 0x3C, 0x3C, 0x3C)]
    [InlineData("dim", 0.5f, 0x64, 0, 0)]
    [InlineData("tint", 0, 0xC8, 0, 0)]
    [InlineData("tint", 1, 0, 0, 0x4E)]
    [InlineData("flash", 0.5f, 0x64, 0, 0x80)]
    [InlineData("dissolve", 0, 0xC8, 0, 0)]
    [InlineData("dissolve", 1, 0x12, 0x14, 0x1C)]
    [InlineData("shine", 0, 0xC8, 0, 0)]
    [InlineData("shine", 0.5f, 0xC8, 0, 0x66)]
    public void Effect_ChangesAPiece_AndAWholeStill(string effect, float amount, int red, int green, int blue)
    {
        // C8 is 200: dim at 0.5 halves it to 100, which is 64 in hex, and flash at 0.5 lies
        // halfway between the panel's red and this blue, at 64, 0 and 80. Dissolve at 1 leaves the
        // background.
        var material = new Material { Effect = effect, Amount = amount, Color = Color.Parse("#0000FF") };
        panel.Material = material;
        var onPanel = middle();
        // The still draws the panel on its own object, so the panel must lose the effect first:
        // applied twice, dim at 0.5 would give 32 and not 64.
        panel.Material = null;
        var still = panel.Object.AddComponent<Still>();
        (still.Reach, still.Material) = (10, material);

        foreach (var shown in new[] { onPanel, middle() })
        {
            Assert.True(
                Math.Abs(shown.Red - red) < 4 && Math.Abs(shown.Green - green) < 4 && Math.Abs(shown.Blue - blue) < 4,
                $"{effect} {amount} gives {shown}.");
        }
    }

    [Fact]
    public void ShadedStill_ShowsWhatChangesInIt()
    {
        var still = panel.Object.AddComponent<Still>();
        // Red counts for 0.3 in the grey, and 0.3 * 200 is 60, or 3C.
        still.Gray = 1;
        Assert.Equal(new SKColor(0x3C, 0x3C, 0x3C), middle());

        // The still must notice that the panel under it has changed. Blue counts for 0.11, which
        // makes 22, or 16 in hex.
        panel.Top = Color.Parse("#0000C8");
        Assert.Equal(new SKColor(0x16, 0x16, 0x16), middle());

        // Shine is added after the grey: 16 + 64 = 7A in red, while the other parts stay at 16.
        still.Shine = Color.Parse("#640000");
        Assert.Equal(new SKColor(0x7A, 0x16, 0x16), middle());

        (still.Gray, still.Shine) = (0, default);
        Assert.Equal(new SKColor(0, 0, 0xC8), middle());
    }

    [Fact]
    public void TintedPicture_GoesThroughItsEffectToo()
    {
        using var white = SKSurface.Create(new SKImageInfo(4, 4));
        white.Canvas.Clear(SKColors.White);
        using var pixels = white.Snapshot();
        using var file = pixels.Encode(SKEncodedImageFormat.Png, 100);
        var image = SceneObject.WithRect("picture", panel.Transform).AddComponent<Image>();
        image.Picture = Picture.Read(file.ToArray());
        image.Tint = panel.Top;
        Assert.Equal(new SKColor(0xC8, 0, 0), middle());

        image.Material = new Material { Effect = "grey", Amount = 1 };
        // Equal parts show that the effect comes after the tint. A tint laid over the grey picture
        // would leave green at 0.
        Assert.Equal(middle().Red, middle().Green);
    }

    /// <summary>Shaders are slow without a graphics card, and most pieces that glow do nothing else.</summary>
    [Fact]
    public void EffectThatDoesNotChange_IsDrawnOnce()
    {
        // Otherwise the panel would be painted along with the counting piece on the same object.
        panel.Enabled = false;
        var piece = panel.Object.AddComponent<CountPaints>();
        piece.Material = new Material { Effect = "shine", Amount = 0.5f, Color = Color.Parse("#0000FF") };
        middle();
        middle();
        // Counted after two paints, so the test leaves open how many it takes until the drawing is
        // kept.
        var paints = piece.Count;

        Assert.Equal(0x66, middle().Blue, tolerance: 4f);
        Assert.Equal(paints, piece.Count);

        // The same material object changes inside, and the kept drawing must still give way at
        // once.
        piece.Material.Amount = 0;
        Assert.Equal(new SKColor(0xC8, 0, 0), middle());
        piece.Tint = Color.Black;
        Assert.Equal(SKColors.Black, middle());
    }

    /// <summary>A wrong parameter must not take the whole screen with it.</summary>
    [Fact]
    public void ParameterOfAnotherLength_IsReportedOnce_AndLeftOut()
    {
        game.ExpectsErrors = true;
        panel.Material = new Material { Effect = "dim" };
        // A colour is four numbers, where the effect takes one.
        panel.Material.Set("amount", Color.White);
        middle();

        Assert.Equal(0xC8, middle().Red);
        Assert.Equal(["Error: The effect \"dim\" takes 1 and not 4 numbers for \"amount\"."], game.Log);
    }

    private SKColor middle()
    {
        game.Engine.Drawing.Paint(surface.Canvas);
        // The pixels are a view into the image's memory, so the image has to outlive them; the
        // reverse order of disposal sees to that.
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        return pixels.GetPixelColor(50, 50);
    }

    private sealed class CountPaints : Visual
    {
        public int Count { get; private set; }

        protected override void Paint(Painter painter, Vector2 size)
        {
            Count++;
            painter.Canvas.DrawRect(0, 0, size.X, size.Y, painter.Fill(Color.Parse("#C80000") * Tint));
        }
    }
}
