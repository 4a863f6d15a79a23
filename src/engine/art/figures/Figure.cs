namespace vrk.engine.art.figures;

/// <summary>Something that a picture can show, as it stands in <c>content/art</c>.</summary>
/// <param name="Names">The words that call for it.</param>
/// <param name="Plates">From the back to the front.</param>
/// <param name="Lamps">In front of them.</param>
internal sealed record Figure(string[] Names, Plate[] Plates, Lamp[] Lamps)
{
    private const float slim = 0.7f;

    public static Figure Nothing { get; } = new([], [], []);

    public float Top { get; } = most(Plates, static point => -point.Y) * -1;

    public float Bottom { get; } = most(Plates, static point => point.Y);

    /// <summary>How far it reaches to the sides.</summary>
    public float Reach { get; } = most(Plates, static point => MathF.Abs(point.X));

    public bool IsSlim => Reach < slim;

    private static float most(Plate[] plates, Func<Vector2, float> measure) =>
        plates.SelectMany(static plate => plate.Outline).Select(measure).DefaultIfEmpty().Max();
}
