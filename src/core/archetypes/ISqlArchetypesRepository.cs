using System.Diagnostics.CodeAnalysis;
using vrk.core.attributes;
using vrk.core.errors;

namespace vrk.core.archetypes;

/// <summary>
/// The archetypes as they are kept on this device, with the checksum that the server gave with its list. Only attributes
/// that have a place in the store come back. Sequences ask the store when they are walked, each time anew. One thread at a
/// time may use it.
/// </summary>
public interface ISqlArchetypesRepository
{
    /// <summary>Adds one archetype or replaces all that was stored about it.</summary>
    void AddArchetypeData(ArchetypeID archID, IEnumerable<BaseAttribute> attributes);

    /// <summary>
    /// Replaces all archetypes together with the checksums, so that a checksum always vouches for the very list that is
    /// stored.
    /// </summary>
    /// <returns>
    /// Whether everything is stored. If a single archetype could not be written, the others are there, but no checksum. If
    /// the store itself failed, it is as it was.
    /// </returns>
    bool SetArchetypeData(IEnumerable<ArchetypeComponent>? archetypes, IEnumerable<KeyValuePair<string, string>>? checksums = null);

    void DeleteArchetypes(ICollection<ArchetypeID> archetypes);

    Dictionary<string, string> GetChecksums();

    void SetChecksums(IEnumerable<KeyValuePair<string, string>> pairs);

    /// <param name="capacity">How many archetypes there will be, if that is known.</param>
    IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> GetAllArchetypes(int capacity);

    /// <inheritdoc cref="GetAllArchetypes(int)"/>
    /// <param name="error">
    /// Anything but success means that the store cannot be relied on, whatever its checksum says: ask the server for the
    /// whole list.
    /// </param>
    IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> GetAllArchetypes(int capacity, out ErrorInfo error);

    bool DoesArchetypeIDExist(ArchetypeID archID);

    bool TryGetArchetype(ArchetypeID archID, [NotNullWhen(true)] out ArchetypeComponent? arch);

    IEnumerable<ArchetypeID> GetAllArchetypeIDs(ICollection<ArchetypeID>? exceptTheseKeys);

    IEnumerable<ArchetypeComponent> GetArchetypesForIDs(ICollection<ArchetypeID>? archetypeIds);

    /// <summary>The archetypes that have the attribute.</summary>
    IEnumerable<ArchetypeComponent> GetArchetypesWithAttributes(AttributeDefinition attrName);

    /// <summary>The archetypes whose attribute is stored as one of these texts. No values count as one empty text.</summary>
    IEnumerable<ArchetypeComponent> GetArchetypesWithMatchingAttribute(AttributeDefinition attrName, string?[]? values);

    IEnumerable<ArchetypeComponent> GetArchetypesWithMatchingAttribute<T>(AttributeDefinition<T> attrName, T[]? values);

    /// <summary>The archetypes that have the attribute, but with none of these values.</summary>
    IEnumerable<ArchetypeComponent> GetArchetypesWithoutMatchingAttribute(AttributeDefinition attrName, string?[]? values);

    IEnumerable<ArchetypeComponent> GetArchetypesWithoutMatchingAttribute<T>(AttributeDefinition<T> attrName, T[]? values);
}
