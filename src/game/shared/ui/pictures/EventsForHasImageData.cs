namespace vantrel.ui.pictures;

/// <summary>Tells whether its data names a picture, whenever that may have changed.</summary>
public sealed class EventsForHasImageData : VersionedSubscriber<ImageLookup>
{
    [Authored]
    public SceneEvent<bool> OnHasImageData { get; } = new();

    protected override void dirtyUpdate() => OnHasImageData.Invoke(!string.IsNullOrEmpty(Model!.ImageName));
}
