namespace vrk.core.animation;

/// <summary>Passes on what a clip says, so that content files can decide what comes of it.</summary>
public sealed class EventsForAnimationSignal : Component
{
    [Authored]
    private SceneEvent<string>? onAnimationSignalRaised;

    /// <summary>Named like that of <see cref="AnimationSignal"/>: a clip's call reaches both.</summary>
    public void RaiseSignal(string signal) => onAnimationSignalRaised?.Invoke(signal);
}
