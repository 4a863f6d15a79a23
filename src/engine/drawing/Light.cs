namespace vrk.engine.drawing;

/// <summary>
/// The light that falls on the world, for cameras that show its layer: all that they draw is seen in its colour. A white one of
/// full intensity changes nothing. Canvases on the screen are not lit, and where the light comes from makes no difference.
/// </summary>
public sealed class Light : Drawn
{
    private Color color = Color.White;
    private float intensity = 1;
    private float shadowStrength = 1;

    [Authored]
    public Color Color
    {
        get => color;
        set => Change(ref color, value);
    }

    /// <summary>Below 1 things are darker than they are by themselves, above it brighter.</summary>
    [Authored]
    public float Intensity
    {
        get => intensity;
        set => Change(ref intensity, value);
    }

    /// <summary>How dark the soft shadows of panels are, from 0 to 1.</summary>
    [Authored]
    public float ShadowStrength
    {
        get => shadowStrength;
        set => Change(ref shadowStrength, value);
    }

    /// <summary>What the colours of lit things are multiplied with.</summary>
    internal Color Shine => new(color.R * intensity, color.G * intensity, color.B * intensity);
}
