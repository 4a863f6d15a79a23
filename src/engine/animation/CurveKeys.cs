namespace vrk.engine.animation;

/// <summary>A curve for each number of a value, or for some of them.</summary>
/// <param name="curves">In the order of the numbers.</param>
/// <param name="first">The number that the first one gives.</param>
internal sealed class CurveKeys(Curve[] curves, int first) : TrackKeys
{
    /// <summary>The numbers that there are curves for, a bit each.</summary>
    public int Parts { get; } = ((1 << curves.Length) - 1) << first;

    public Vector4 At(float time)
    {
        var numbers = Vector4.Zero;

        for (var i = 0; i < curves.Length; i++)
        {
            numbers = numbers.WithElement(first + i, curves[i].Evaluate(time));
        }

        return numbers;
    }
}
