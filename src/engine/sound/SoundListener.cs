namespace vrk.engine.sound;

/// <summary>
/// The place from which the player hears the world, usually a camera's. The one that was enabled last counts; without any,
/// places are not heard.
/// </summary>
public sealed class SoundListener : Component
{
    public static SoundListener? Current => Engine.Current.SoundListeners is [.., var last] ? last : null;

    /// <summary>Where a point lies for the ear: how far away, and how far to the left (−1) or right (1).</summary>
    public (float Distance, float Side) Hear(Vector3 point)
    {
        var way = point - Transform.Position;
        var distance = way.Length();
        return (distance, distance < 1e-3f ? 0 : Vector3.Dot(way, Transform.Right) / distance);
    }

    protected internal override void OnEnabled() => Object.Game.SoundListeners.Add(this);

    protected internal override void OnDisabled() => Object.Game.SoundListeners.Remove(this);
}
