using SkiaSharp;
using vrk.engine.art;

namespace vrk.engine.drawing;

/// <summary>Art made from a number. Until a worker has drawn it, its colours alone are shown.</summary>
public sealed class Art : Visual
{
    private string of = "";
    private ArtKind kind;
    private ArtColor color;
    private ArtColor? secondColor;

    /// <summary>The number in words, for example a card's identifier: each gives one picture, always the same.</summary>
    [Authored("of")]
    public string Of
    {
        get => of;
        set => Change(ref of, value);
    }

    [Authored("kind")]
    public ArtKind Kind
    {
        get => kind;
        set => Change(ref kind, value);
    }

    [Authored("color")]
    public ArtColor Color
    {
        get => color;
        set => Change(ref color, value);
    }

    /// <summary>The colour that the picture runs into, for things of two colours.</summary>
    [Authored("secondColor")]
    public ArtColor? SecondColor
    {
        get => secondColor;
        set => Change(ref secondColor, value);
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        var recipe = new ArtRecipe(ArtRecipe.SeedOf(of), kind, ArtColors.Of(color), secondColor is { } second ? ArtColors.Of(second) : null);
        var width = fittingWidth(size.X * painter.PixelsPerUnit);
        var pixels = new SKSizeI(width, Math.Max(1, (int)MathF.Round(width * size.Y / size.X)));
        var bounds = new SKRect(0, 0, size.X, size.Y);

        if (ArtStore.Current.Get(recipe, pixels, this) is { } picture)
        {
            painter.Canvas.DrawImage(picture, bounds, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), painter.Fill(ShownTint));
        }
        else
        {
            painter.Canvas.DrawRect(bounds, painter.FillDown(colorOf(recipe.First.Deep), colorOf(recipe.First.Main), size.Y));
        }
    }

    /// <summary>Few sizes, so that one picture serves while a thing grows and shrinks.</summary>
    private static int fittingWidth(float pixels)
    {
        var width = 64;

        while (width < pixels && width < 2048)
        {
            width *= 2;
        }

        return width;
    }

    private static space.Color colorOf(SKColor color) => new Color32(color.Red, color.Green, color.Blue, color.Alpha);
}
