using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Tells whether players can see cards that they don't own.</summary>
public sealed class EventsForHasOwnershipData : Subscriber<OwnershipData>
{
    [Authored]
    private SceneEvent<bool> onHasOwnershipData = new();

    protected override void modelChanged() => onHasOwnershipData.Invoke(Model!.CanShowUnowned);
}
