using SkiaSharp;
using vrk.engine.art;

namespace vrk.engine.drawing;

/// <summary>Art made from a number. Until a worker has drawn it, its colours alone are shown.</summary>
public sealed class Art : Shaped
{
    private static readonly SKCubicResampler softly = new(1, 0);

    /// <summary>That of a unit on the board of a small window, which needs no other then.</summary>
    private static readonly SKSizeI smallest = new(128, 146);

    /// <summary>Pictures come in few sizes, and nobody sees that one is so much wider than it was painted.</summary>
    private const float maxStretch = 0.05f;

    /// <summary>How many times as wide as its picture a place can be that waits for a wider one. Little of it is seen twice then.</summary>
    private const float maxCopies = 2.1f;

    private string of = "";
    private ArtRecipe? named;
    private ArtKind kind;
    private ArtColor color;
    private ArtColor? secondColor;
    private bool alone;
    private bool ahead;
    private float blur;

    /// <summary>Fills shapes with the picture. It is kept only where the same is drawn again and again.</summary>
    private SKShader? filling;
    private (SKImage Picture, SKRect Bounds, float Blur) filledWith;

    /// <summary>
    /// The number in words, for example a card's identifier: each gives one picture, always the same. Names like
    /// "unit/fire/1-7" say the kind and the colours too, and then these count. Words that the painters know, such as "frog", say
    /// what it shows.
    /// </summary>
    [Authored]
    public string Of
    {
        get => of;
        set
        {
            if (Change(ref of, value))
            {
                named = ArtName.TryRead(of, out var recipe) ? recipe : null;
            }
        }
    }

    [Authored]
    public ArtKind Kind
    {
        get => kind;
        set => Change(ref kind, value);
    }

    [Authored]
    public ArtColor Color
    {
        get => color;
        set => Change(ref color, value);
    }

    /// <summary>The colour that the picture runs into, for things of two colours.</summary>
    [Authored]
    public ArtColor? SecondColor
    {
        get => secondColor;
        set => Change(ref secondColor, value);
    }

    /// <summary>Shows only the figure, for things that stand on a ground of their own.</summary>
    [Authored]
    public bool Alone
    {
        get => alone;
        set => Change(ref alone, value);
    }

    /// <summary>
    /// Shows nothing: the picture is only painted, for a later screen on which it has the same size. It should stand last on its own screen, so
    /// that what players see there comes first.
    /// </summary>
    [Authored]
    public bool Ahead
    {
        get => ahead;
        set => Change(ref ahead, value);
    }

    /// <summary>How soft the picture is, in units: things far behind others.</summary>
    [Authored]
    public float Blur
    {
        get => blur;
        set => Change(ref blur, value);
    }

    /// <summary>Whether the name says all about a picture, so that it can be painted as it stands.</summary>
    public static bool Knows(string name) => ArtName.TryRead(name, out _);

    /// <summary>
    /// Has a named picture painted that players are about to see, in a size that serves until the one of its place is there. Does nothing
    /// while nobody looks.
    /// </summary>
    public static void PaintAhead(string name)
    {
        var game = Engine.Current;

        if (game.Drawing.PaintedIn > 0 && ArtName.TryRead(name, out var recipe))
        {
            ArtStore.Current.Prepare(recipe, smallest);
        }
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        var recipe = named
            ?? new ArtRecipe(ArtRecipe.SeedOf(of), kind, ArtColors.Of(color), secondColor is { } second ? ArtColors.Of(second) : null, of);
        recipe = recipe with { IsAlone = alone };
        var pixels = fittingSize(blur > 0 ? size.X / blur : size.X * painter.PixelsPerUnit, size.Y / size.X);
        var bounds = new SKRect(0, 0, size.X, size.Y);

        var found = ArtStore.Current.Get(recipe, pixels, this, isInSight: !ahead && !painter.IsAhead, out var coming);

        if (ahead)
        {
            return;
        }

        if (coming is not null)
        {
            painter.IsWaiting = true;
            painter.HasGaps |= found is null;
            painter.Awaited.Add(coming);
        }

        if (found is { } picture)
        {
            drawPicture(painter, picture, bounds);
        }
        else if (recipe.HasGround)
        {
            var deep = colorOf(recipe.First.Deep);
            DrawShape(painter.Canvas, bounds, painter.FillDown(deep, space.Color.Lerp(deep, colorOf(recipe.First.Main), 0.4f), size.Y));
        }
    }

    internal override void Switched(bool on)
    {
        base.Switched(on);
        empty();
    }

    private void drawPicture(Painter painter, SKImage picture, SKRect bounds)
    {
        var paint = painter.Picture(ShownTint);

        // Sharp ones are never shown at less than half their size, so that no smaller versions are needed. Soft ones are
        // drawn small and then made large.
        var sampling = blur > 0 ? new SKSamplingOptions(softly) : new SKSamplingOptions(SKFilterMode.Linear);

        var isOfAnotherShape = MathF.Abs(picture.Width * bounds.Height - bounds.Width * picture.Height) > maxStretch * bounds.Width * picture.Height;

        if (IsRectangle && !isOfAnotherShape)
        {
            painter.Draw(this, picture, bounds, sampling, paint);
            return;
        }

        // Much quicker than a round clip.
        if (filling is null || filledWith != (picture, bounds, blur))
        {
            empty();
            var toBounds = isOfAnotherShape
                ? inTheMiddle(picture, bounds)
                : SKMatrix.CreateScale(bounds.Width / picture.Width, bounds.Height / picture.Height);

            // Repeating a picture takes much longer to paint.
            var beside = isOfAnotherShape ? SKShaderTileMode.Mirror : SKShaderTileMode.Clamp;
            filling = picture.ToShader(beside, SKShaderTileMode.Clamp, sampling, toBounds);
            filledWith = (picture, bounds, blur);
        }

        paint.Shader = filling;
        DrawShape(painter.Canvas, bounds, paint);

        if (painter.IsInStill)
        {
            empty();
        }
    }

    /// <summary>
    /// Where a picture stands that was painted for a wider or narrower place: painters size everything by the height. In a very wide place a figure
    /// would stand beside itself, so there the picture fills it alone.
    /// </summary>
    private static SKMatrix inTheMiddle(SKImage picture, SKRect bounds)
    {
        var scale = bounds.Height / picture.Height;

        if (bounds.Width > maxCopies * picture.Width * scale)
        {
            scale = bounds.Width / picture.Width;
            return SKMatrix.CreateScaleTranslation(scale, scale, 0, (bounds.Height - picture.Height * scale) / 2);
        }

        return SKMatrix.CreateScaleTranslation(scale, scale, (bounds.Width - picture.Width * scale) / 2, 0);
    }

    private void empty()
    {
        filling?.Dispose();
        (filling, filledWith) = (null, default);
    }

    /// <summary>
    /// Few sizes, so that one picture serves while a thing grows and shrinks, and in places of nearly one shape. What fills a screen does not
    /// grow, and takes the most memory and time.
    /// </summary>
    private static SKSizeI fittingSize(float pixels, float heightForWidth)
    {
        var width = 64;

        while (width < pixels && width < 2048)
        {
            width += Math.Min(width, 512);
        }

        // So little higher or lower, nobody sees it.
        var step = width / 64;
        return new SKSizeI(width, Math.Max(1, (int)MathF.Round(width * heightForWidth / step)) * step);
    }

    private static space.Color colorOf(SKColor color) => new Color32(color.Red, color.Green, color.Blue, color.Alpha);
}
