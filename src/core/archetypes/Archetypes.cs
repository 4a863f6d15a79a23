using System.Diagnostics.CodeAnalysis;
using vrk.core.attributes;
using vrk.core.serverData;

namespace vrk.core.archetypes;

/// <summary>
/// Everything that the game knows of: cards, products, avatars and more. A service of the scene, which start-up gives its
/// source. Single archetypes can be asked for at any time; before they are loaded there are none.
/// </summary>
[LoadedAtSignIn]
public class Archetypes : Component, IVersionedModel, IAsyncData
{
    private IArchetypeSource? source;

    public IArchetypeSource Source
    {
        get => source ?? throw new InvalidOperationException("Archetypes have no source yet.");
        set => source = value;
    }

    public virtual bool Initialized => source is { Initialized: true };

    public virtual ulong Version => Source.Version;

    /// <inheritdoc cref="IArchetypeSource.Checksum"/>
    public string? Checksum => source?.Checksum;

    /// <summary>Fails until the archetypes are loaded.</summary>
    public virtual IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> All =>
        Initialized ? Source.All : throw new InvalidOperationException("tried to access All while uninitialized!");

    public static Archetypes Find() => Finder.FindOrThrow<Archetypes>();

    /// <summary>Sets the source, once.</summary>
    public void SetSource(IArchetypeSource newSource)
    {
        if (source is not null)
        {
            throw new InvalidOperationException($"source was already provided: {source} ... ignoring new source: {newSource}");
        }

        source = newSource;
    }

    public void Request() => Source.Request();

    /// <inheritdoc cref="IArchetypeFactory.Create"/>
    public ArchetypeComponent Create(ArchetypeID archetypeID, MutableAttributes attributes) => Source.Create(archetypeID, attributes);

    public bool IsValidArchetypeID(ArchetypeID archetypeID) => Source.IsValidArchetypeID(archetypeID);

    public virtual bool TryGetArchetype(ArchetypeID archetypeID, [NotNullWhen(true)] out ArchetypeComponent? archetype) =>
        Source.TryGetArchetype(archetypeID, out archetype);

    public IEnumerable<ArchetypeID> AllKeysExcept(ICollection<ArchetypeID> archetypeIDs) => Source.AllKeysExcept(archetypeIDs);

    /// <inheritdoc cref="IArchetypeSource.ArchetypesForIDs"/>
    public IEnumerable<ArchetypeComponent> ArchetypesForIDs(ICollection<ArchetypeID> archetypeIDs) => Source.ArchetypesForIDs(archetypeIDs);

    /// <inheritdoc cref="IArchetypeSource.GetArchetypesWithAttributes"/>
    public IEnumerable<ArchetypeComponent> GetArchetypesWithAttributes(AttributeDefinition attribute) =>
        Source.GetArchetypesWithAttributes(attribute);

    /// <inheritdoc cref="IArchetypeSource.GetArchetypesWithMatchingAttribute"/>
    public IEnumerable<ArchetypeComponent> GetArchetypesWithMatchingAttribute<T>(AttributeDefinition<T> attribute, params T[] values) =>
        Source.GetArchetypesWithMatchingAttribute(attribute, values);

    /// <inheritdoc cref="IArchetypeSource.GetArchetypesWithoutMatchingAttribute"/>
    public IEnumerable<ArchetypeComponent> GetArchetypesWithoutMatchingAttribute<T>(AttributeDefinition<T> attribute, params T[] values) =>
        Source.GetArchetypesWithoutMatchingAttribute(attribute, values);
}
