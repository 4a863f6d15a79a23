namespace vrk.core.input.presses;

/// <summary>A pointer at one moment.</summary>
/// <param name="UnscaledTime">In seconds, see <see cref="Time.Unscaled"/>.</param>
/// <param name="Position">On the screen, in pixels from the lower left.</param>
/// <param name="Hit">Null if there was nothing under it.</param>
public readonly record struct InputSample(float UnscaledTime, Vector2 Position, InputHit? Hit = null)
{
    public bool Contains(Transform transform) => Hit is { } hit && hit.Contains(transform);
}
