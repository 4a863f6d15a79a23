namespace vrk.engine.art.figures;

/// <summary>Where a figure is in its picture, and how it is turned.</summary>
/// <param name="Center">Its middle.</param>
/// <param name="Size">How far it reaches from there.</param>
/// <param name="Turn">How far it looks aside, as a part of its size.</param>
/// <param name="Tilt">How far it leans over, in radians.</param>
/// <param name="IsMirrored">Whether left and right are exchanged.</param>
internal readonly record struct FigurePlace(Vector2 Center, float Size, float Turn = 0, float Tilt = 0, bool IsMirrored = false)
{
    private const float mostTurn = 0.17f;

    // What reaches farther down goes on below the picture.
    private const float cutOff = 1.1f;

    /// <summary>On the ground: all of it is seen, but for what goes on below the picture.</summary>
    public static FigurePlace Standing(ArtStage stage, Figure figure, ref ArtRandom random)
    {
        var foot = figure.Bottom > cutOff ? 1.03f : 0.93f;
        var size = Math.Min(stage.Size, Math.Min((foot - 0.05f) / (figure.Bottom - figure.Top), stage.Width * 0.52f / figure.Reach));
        return new FigurePlace(stage.Center with { Y = foot - figure.Bottom * size }, size, random.Range(-mostTurn, mostTurn), 0, random.Chance(0.5f));
    }

    /// <summary>From near: the face is in the middle, the shoulders go on beyond the picture, and so may a high hat.</summary>
    public static FigurePlace Near(ArtStage stage, Figure figure, ref ArtRandom random) =>
        new(stage.Center with { Y = Math.Min(0.05f - figure.Top * stage.Size, 0.7f) }, stage.Size, random.Range(-mostTurn, mostTurn), 0, random.Chance(0.5f));

    /// <summary>In the air.</summary>
    public static FigurePlace Floating(ArtStage stage, ref ArtRandom random, bool isTilted)
    {
        var tilt = random.Range(0.2f, 0.6f) * (random.Chance(0.5f) ? 1 : -1);
        var turn = random.Range(-mostTurn, mostTurn);
        return new FigurePlace(stage.Center, Math.Min(stage.Size, 0.42f), isTilted ? 0 : turn, isTilted ? tilt : 0, random.Chance(0.5f));
    }

    /// <summary>Where a point of the figure is on the stage.</summary>
    public Vector2 Of(Vector2 point)
    {
        // The middle bulges towards the one who looks, so that it moves farthest when the figure looks aside.
        var near = Math.Max(0, 1 - point.LengthSquared() / 1.3f);
        var turned = new Vector2((IsMirrored ? -point.X : point.X) + Turn * near, point.Y);
        var (sin, cos) = MathF.SinCos(Tilt);
        return Center + new Vector2(turned.X * cos - turned.Y * sin, turned.X * sin + turned.Y * cos) * Size;
    }

    public Vector2[] Of(Vector2[] outline) => Array.ConvertAll(outline, Of);
}
