using vrk.core.archetypes;
using vrk.core.serverData;

namespace vrk.core.collection;

/// <summary>Where the numbers of owned copies come from.</summary>
public interface ICollectionSource : IAsyncData, IVersionedModel
{
    /// <summary>Only the archetypes of which the player owns a copy. Fails until the numbers are loaded.</summary>
    IReadOnlyDictionary<ArchetypeID, CardCount> CardCounts { get; }
}
