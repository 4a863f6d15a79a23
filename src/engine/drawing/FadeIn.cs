namespace vrk.engine.drawing;

/// <summary>How a picture comes out of its stand-in: softly, unless nobody can have seen that.</summary>
internal struct FadeIn()
{
    private const double length = 0.15;
    private const double unseen = 0.05;

    private double? missingSince;
    private double begin = double.NegativeInfinity;

    /// <summary>The picture isn't there yet.</summary>
    public void Wait(double now) => missingSince ??= now;

    /// <summary>How much of the picture shows now that it is there, up to 1.</summary>
    public float PartAt(double now)
    {
        if (missingSince is { } since)
        {
            begin = now - since > unseen ? now : double.NegativeInfinity;
            missingSince = null;
        }

        return (float)Math.Clamp((now - begin) / length, 0, 1);
    }
}
