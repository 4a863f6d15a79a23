namespace vantrel.ui.texts;

/// <summary>Tells whether its data has a name, whenever that may have changed.</summary>
public sealed class EventsFromBasicNameData : VersionedSubscriber<BasicName>
{
    [Authored]
    public SceneEvent<bool> HasDataEvent { get; } = new();

    protected override void dirtyUpdate() => HasDataEvent.Invoke(!string.IsNullOrEmpty(Model!.Name));
}
