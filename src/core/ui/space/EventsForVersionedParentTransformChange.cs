namespace vrk.core.ui.space;

/// <summary>Raises a scene event when the children of a chosen object change.</summary>
public class EventsForVersionedParentTransformChange : EventsForVersionedModelChange<VersionedParentTransform>
{
    [Authored]
    private VersionedParentTransform versionedTransform = null!;

    public override IVersionedModel Model => versionedTransform;
}
