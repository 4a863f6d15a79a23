using System.Collections;
using System.Diagnostics.CodeAnalysis;
using vrk.core.archetypes.commands;
using vrk.core.archetypes.messages;
using vrk.core.attributes;
using vrk.core.errors;

namespace vrk.core.archetypes;

/// <summary>
/// Keeps no archetype in memory: every question goes to the database, also before the archetypes are loaded. Each answer is made
/// of new objects.
/// </summary>
public sealed class ZarnSqlArchetypesSource(
    SessionProvider sessionProvider, IArchetypeFactory factory, ISqlArchetypesRepository repository, IHandleErrorInfo? errorHandler = null)
    : ArchetypeSource(sessionProvider, factory, errorHandler)
{
    /// <summary>Reads the whole database. That is logged as an error, for whoever asks should ask for less.</summary>
    public override IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> All
    {
        get
        {
            Log.Error("Archetypes.All called!");
            return repository.GetAllArchetypes(0);
        }
    }

    public override bool IsValidArchetypeID(ArchetypeID archetypeID) => repository.DoesArchetypeIDExist(archetypeID);

    public override bool TryGetArchetype(ArchetypeID archetypeID, [NotNullWhen(true)] out ArchetypeComponent? archetype) =>
        repository.TryGetArchetype(archetypeID, out archetype);

    public override IEnumerable<ArchetypeID> AllKeysExcept(ICollection<ArchetypeID> archetypeIDs) =>
        repository.GetAllArchetypeIDs(archetypeIDs);

    /// <summary>The database has no order, and tells each only once.</summary>
    public override IEnumerable<ArchetypeComponent> ArchetypesForIDs(ICollection<ArchetypeID> archetypeIDs)
    {
        var found = repository.GetArchetypesForIDs(archetypeIDs).ToDictionary(static archetype => archetype.ArchetypeID);
        return archetypeIDs.Where(found.ContainsKey).Select(id => found[id]);
    }

    public override IEnumerable<ArchetypeComponent> GetArchetypesWithAttributes(AttributeDefinition attribute) =>
        repository.GetArchetypesWithAttributes(attribute);

    public override IEnumerable<ArchetypeComponent> GetArchetypesWithMatchingAttribute<T>(
        AttributeDefinition<T> attribute, params T[] values) => repository.GetArchetypesWithMatchingAttribute(attribute, values);

    public override IEnumerable<ArchetypeComponent> GetArchetypesWithoutMatchingAttribute<T>(
        AttributeDefinition<T> attribute, params T[] values) => repository.GetArchetypesWithoutMatchingAttribute(attribute, values);

    protected override IEnumerator load()
    {
        var loading = new LoadSqlArchetypes(repository, sessionProvider, factory);

        foreach (var step in loading)
        {
            yield return step;
        }

        if (loading.Succeeded)
        {
            finish();
        }
        else
        {
            reportFailure();
        }
    }

    /// <summary>The stored archetype has exactly these attributes afterwards.</summary>
    protected override void put(Archetype archetype) => repository.AddArchetypeData(archetype.ArchetypeID, archetype.Attributes);

    protected override void remove(ArchetypeID[] archetypeIDs) => repository.DeleteArchetypes(archetypeIDs);
}
