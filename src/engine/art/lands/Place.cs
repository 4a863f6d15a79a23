namespace vrk.engine.art.lands;

/// <summary>A place for a whole screen or a wide tile.</summary>
/// <param name="Name">The word that calls for it.</param>
/// <param name="Paint">Paints all of it but sparks.</param>
/// <param name="Sun">From the middle of the upper edge.</param>
/// <param name="IsEclipsed">Always. Elsewhere it is by lot.</param>
internal sealed record Place(string Name, Action<ArtStage> Paint, Vector2 Sun, float SunRadius, float Horizon = 0.64f, bool IsEclipsed = false)
{
    public ArtComposition In(float width) => new(Horizon, Sun with { X = width / 2 + Sun.X }, SunRadius, new Vector2(width / 2, 0.5f), 0.5f);
}
