using System.Diagnostics.CodeAnalysis;
using vrk.core.attributes;
using vrk.core.serverData;

namespace vrk.core.archetypes;

/// <summary>
/// Where the archetypes come from. Sequences are made while they are walked, from what the source has then. The version
/// rises with changes of the content, but not when it is first loaded: watch <see cref="IAsyncData.Initialized"/> too.
/// </summary>
public interface IArchetypeSource : IVersionedModel, IAsyncData, IArchetypeFactory
{
    IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> All { get; }

    /// <summary>The same only for the same archetypes. Null if nobody can tell, as when some of them have changed since they were loaded.</summary>
    string? Checksum { get; }

    bool IsValidArchetypeID(ArchetypeID archetypeID);

    bool TryGetArchetype(ArchetypeID archetypeID, [NotNullWhen(true)] out ArchetypeComponent? archetype);

    IEnumerable<ArchetypeID> AllKeysExcept(ICollection<ArchetypeID> archetypeIDs);

    /// <summary>In the order of the identifiers. Unknown ones are left out.</summary>
    IEnumerable<ArchetypeComponent> ArchetypesForIDs(ICollection<ArchetypeID> archetypeIDs);

    /// <summary>The archetypes that have the attribute themselves, even without a value.</summary>
    IEnumerable<ArchetypeComponent> GetArchetypesWithAttributes(AttributeDefinition attribute);

    /// <summary>The archetypes whose attribute has one of the values.</summary>
    IEnumerable<ArchetypeComponent> GetArchetypesWithMatchingAttribute<T>(AttributeDefinition<T> attribute, params T[] values);

    /// <summary>The archetypes whose attribute has none of the values.</summary>
    IEnumerable<ArchetypeComponent> GetArchetypesWithoutMatchingAttribute<T>(AttributeDefinition<T> attribute, params T[] values);
}
