/*
 * Compares the pile that the model shows with the authored one and invokes a single event with the
 * result. Nothing is cached, so listeners also hear an unchanged answer.
 */
using vantrel.decks.edit.lists;
using vantrel.decks.model;

namespace vantrel.decks.edit.signals;

/// <summary>Tells whether a certain pile of the deck is shown.</summary>
public sealed class EventsForMatchingArchetypeSource : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private ArchetypeSourceData.Sources source = ArchetypeSourceData.Sources.Deck;

    [Authored]
    private SceneEvent<bool> onMatchingArchetypeSource = new();

    protected override void dirtyUpdate() => onMatchingArchetypeSource.Invoke(Model!.ArchetypeSource == source);
}
