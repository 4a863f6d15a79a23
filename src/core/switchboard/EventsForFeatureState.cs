namespace vrk.core.switchboard;

/// <summary>Tells those who are wired to it whether the feature is on, from the server's first answer on.</summary>
public sealed class EventsForFeatureState : FeatureBehaviour
{
    [Authored]
    public KorrinEventFeatureOpen OnFeatureStateChange { get; } = new();

    protected override void dirtyUpdate()
    {
        if (Model!.Initialized)
        {
            OnFeatureStateChange.Invoke(!Bulwarked);
        }
    }
}

/// <summary>Passes on whether a feature is on.</summary>
public sealed class KorrinEventFeatureOpen : SceneEvent<bool>;
