/*
 * Pairs a width and height that compare by value.
 */
namespace vrk.engine.host;

public readonly record struct PixelSize(int Width, int Height)
{
    /// <summary>
    /// Same in every culture, such as "1920x1080".
    /// </summary>
    public override string ToString() => FormattableString.Invariant($"{Width}x{Height}");
}
