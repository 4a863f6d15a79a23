/*
 * Keeps archetypes in one dictionary by identifier and answers lookups and attribute queries from
 * it. A subclass fills it while loading; after that the base class calls in with the server's
 * additions, updates and deletions, and empties it when the session ends. Queries walk the live
 * dictionary lazily, so adding a new identifier during such a walk makes it throw.
 */
using System.Diagnostics.CodeAnalysis;
using vrk.core.archetypes.messages;
using vrk.core.attributes;
using vrk.core.errors;

namespace vrk.core.archetypes;

/// <summary>A source that answers all questions from memory.</summary>
public abstract class MemoryArchetypeSource : ArchetypeSource
{
    /// <summary>
    /// Initialised before the base constructor runs, so it exists even if connecting to the session
    /// there already calls back into this class.
    /// </summary>
    protected readonly Dictionary<ArchetypeID, ArchetypeComponent> writableAll = [];
    private readonly IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> all;
    private readonly bool comparesDefaults;

    /// <inheritdoc cref="ArchetypeSource(SessionProvider, IArchetypeFactory, IHandleErrorInfo?)"/>
    /// <param name="comparesDefaults">
    /// Whether the questions for values look also at archetypes that don't have the attribute, and so have its default.
    /// </param>
    protected MemoryArchetypeSource(
        SessionProvider sessionProvider,
        IArchetypeFactory factory,
        IHandleErrorInfo? errorHandler,
        bool comparesDefaults = false)
        : base(sessionProvider, factory, errorHandler)
    {
        // A view, not a copy: later additions, removals and clearing show through it.
        all = writableAll.AsReadOnly();
        this.comparesDefaults = comparesDefaults;
    }

    public sealed override IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> All => all;

    public sealed override bool IsValidArchetypeID(ArchetypeID archetypeID) => writableAll.ContainsKey(archetypeID);

    public sealed override bool TryGetArchetype(ArchetypeID archetypeID, [NotNullWhen(true)] out ArchetypeComponent? archetype) =>
        writableAll.TryGetValue(archetypeID, out archetype);

    public sealed override IEnumerable<ArchetypeID> AllKeysExcept(ICollection<ArchetypeID> archetypeIDs) =>
        writableAll.Keys.Except(archetypeIDs);

    /// <summary>
    /// An identifier given twice yields its archetype twice.
    /// </summary>
    public sealed override IEnumerable<ArchetypeComponent> ArchetypesForIDs(ICollection<ArchetypeID> archetypeIDs)
    {
        foreach (var id in archetypeIDs)
        {
            if (writableAll.TryGetValue(id, out var archetype))
            {
                yield return archetype;
            }
        }
    }

    public sealed override IEnumerable<ArchetypeComponent> GetArchetypesWithAttributes(AttributeDefinition attribute) =>
        writableAll.Values.Where(archetype => archetype.HasAttribute(attribute.Key));

    /// <summary>
    /// With no values nothing matches. If an attribute's default is 0, asking for 0 also finds
    /// archetypes lacking it, but only when comparesDefaults is set.
    /// </summary>
    public sealed override IEnumerable<ArchetypeComponent> GetArchetypesWithMatchingAttribute<T>(
        AttributeDefinition<T> attribute, params T[] values) =>
            comparing(attribute).Where(archetype => values.Contains(archetype.GetAttribute(attribute).Value));

    /// <summary>
    /// With no values, every archetype that is compared passes. Without comparesDefaults, one
    /// lacking the attribute appears neither here nor among the matches.
    /// </summary>
    public sealed override IEnumerable<ArchetypeComponent> GetArchetypesWithoutMatchingAttribute<T>(
        AttributeDefinition<T> attribute, params T[] values) =>
            comparing(attribute).Where(archetype => !values.Contains(archetype.GetAttribute(attribute).Value));

    protected sealed override void put(Archetype archetype)
    {
        if (writableAll.TryGetValue(archetype.ArchetypeID, out var known))
        {
            // The component stays the same object, so whoever already holds it sees the new
            // values.
            known.UpdateAttributes(archetype.Attributes);
        }
        else
        {
            add(factory.Create(archetype.ArchetypeID, new MutableAttributes(archetype.Attributes)));
        }
    }

    /// <summary>
    /// Unknown identifiers are passed over. The caller raises the version once, after the whole
    /// message.
    /// </summary>
    protected sealed override void remove(ArchetypeID[] archetypeIDs)
    {
        foreach (var id in archetypeIDs)
        {
            writableAll.Remove(id);
        }
    }

    protected sealed override void forget() => writableAll.Clear();

    /// <summary>Adds an archetype. It takes the place of one with the same identifier.</summary>
    protected void add(ArchetypeComponent archetype) => writableAll[archetype.ArchetypeID] = archetype;

    private IEnumerable<ArchetypeComponent> comparing(AttributeDefinition attribute) =>
        comparesDefaults ? writableAll.Values : GetArchetypesWithAttributes(attribute);
}
