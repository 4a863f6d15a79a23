using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.store.views;

/// <summary>Gives the views on its object the data of what the <see cref="ArchetypeObject"/> there names.</summary>
public sealed class AssignArchetype : VersionedView<ArchetypeObject>
{
    protected override void OnCreated() => Model = GetComponent<ArchetypeObject>();

    protected override void dirtyUpdate()
    {
        if (Model!.ID is { } id && Archetypes.Find().TryGetArchetype(id, out var archetype))
        {
            this.GetComponentOrThrow<SubscriptionProvider>().Data = archetype.Composition;
        }
    }
}
