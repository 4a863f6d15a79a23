/*
 * Blends two sets of colours, or lays a style over one, where what the style leaves null comes
 * from the set.
 */
namespace vrk.engine.ui;

/// <summary>The colours of a piece. Those after the tint count for panels.</summary>
internal readonly record struct PieceColors(Color Tint, Color Top, Color Bottom, Color Edge, Color Shadow)
{
    public static PieceColors Lerp(in PieceColors from, in PieceColors to, float part) => new(
        Color.Lerp(from.Tint, to.Tint, part),
        Color.Lerp(from.Top, to.Top, part),
        Color.Lerp(from.Bottom, to.Bottom, part),
        Color.Lerp(from.Edge, to.Edge, part),
        Color.Lerp(from.Shadow, to.Shadow, part));

    public PieceColors With(Style style)
    {
        // Only the piece's own colours swap; a Top or Bottom that the style names stays in its
        // place and isn't lightened.
        var (top, bottom) = style.Flip ? (Bottom, Top) : (Top, Bottom);

        return new PieceColors(
            style.Tint ?? Tint,
            style.Top ?? lighten(top, style.Light),
            style.Bottom ?? lighten(bottom, style.Light),
            style.Edge ?? Edge,
            style.Shadow ?? Shadow);
    }

    /// <summary>
    /// A negative part darkens: −0.25 goes a quarter of the way to black. The alpha stays.
    /// </summary>
    private static Color lighten(Color color, float part) =>
        Color.Lerp(color, (part < 0 ? Color.Black : Color.White) with { A = color.A }, MathF.Abs(part));
}
