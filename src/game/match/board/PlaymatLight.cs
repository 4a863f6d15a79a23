namespace vantrel.match.board;

/// <summary>
/// The light that falls on the board. The ground is a picture that has it already; what stands there is tinted by it, and throws
/// a deeper or a weaker shadow.
/// </summary>
public sealed class PlaymatLight : Component
{
    /// <summary>What is left of the light in its deepest shadow.</summary>
    private static readonly Color night = new(0.45f, 0.48f, 0.62f);

    [Authored]
    public Color Color { get; private set; } = Color.White;

    [Authored]
    public float ShadowStrength { get; private set; }

    [Authored]
    public float Intensity { get; private set; } = 1;

    /// <summary>In degrees. Light that comes from above falls on all alike, light from one side only on the half that it looks to.</summary>
    [Authored]
    public Vector3 Rotation { get; private set; }

    /// <summary>Rises with each change.</summary>
    public int Version { get; private set; } = 1;

    public void Set(Color color, float shadowStrength, float intensity, Vector3 rotation)
    {
        if (color != Color || shadowStrength != ShadowStrength || intensity != Intensity || rotation != Rotation)
        {
            (Color, ShadowStrength, Intensity, Rotation) = (color, shadowStrength, intensity, rotation);
            Version++;
        }
    }

    /// <summary>How something looks that stands there.</summary>
    /// <param name="depth">Its place along the way from one player to the other.</param>
    public Color TintAt(float depth)
    {
        var way = Vector3.Transform(Vector3.UnitZ, Rotations.FromEuler(Rotation)).Z * Math.Sign(depth);
        var lit = Color.Lerp(Color.Black, Color, Math.Min(Intensity, 1));
        return Color.Lerp(lit, lit * night, ShadowStrength * Math.Clamp(-way, 0, 1)) with { A = 1 };
    }
}
