/*
 * Serves the counts it is given as a collection source that is ready at once, keeps one version
 * and requests nothing.
 */
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.scenes;

/// <summary>What a made-up player owns.</summary>
public sealed class OwnedCards(IReadOnlyDictionary<ArchetypeID, CardCount> counts) : ICollectionSource
{
    public bool Initialized => true;

    public ulong Version => 1;

    public IReadOnlyDictionary<ArchetypeID, CardCount> CardCounts => counts;

    public void Request()
    {
    }
}
