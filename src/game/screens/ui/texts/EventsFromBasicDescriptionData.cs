using vantrel.data;

namespace vantrel.ui.texts;

/// <summary>Tells whether its data has a description, whenever that may have changed.</summary>
public sealed class EventsFromBasicDescriptionData : VersionedSubscriber<BasicDescription>
{
    [Authored]
    public SceneEvent<bool> HasDataEvent { get; } = new();

    protected override void dirtyUpdate() => HasDataEvent.Invoke(!string.IsNullOrEmpty(Model!.Description));
}
