/*
 * Answers lookups from one dictionary of archetypes, read from the "archetypes" folder under the
 * app's data path. Request starts the load coroutine, which runs the disk command to its end,
 * parses what it found and only then publishes the dictionary and sets Initialized. Until that
 * moment All throws, and so do the queries built on it. Create needs no loaded data, so it works
 * even while the load is still parsing with this object as its source.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using vrk.core.archetypes;
using vrk.core.archetypes.commands;
using vrk.core.attributes;
using vrk.core.fileio;

namespace vantrel.cards.archetypes;

/// <summary>The archetypes that an earlier session left in a folder, for trying out cards without signing in. They never change.</summary>
public sealed class OfflineArchetypes : IArchetypeSource
{
    private IReadOnlyDictionary<ArchetypeID, ArchetypeComponent>? all;

    public bool Initialized { get; private set; }

    public ulong Version => throw new NotImplementedException();

    public IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> All =>
        all ?? throw new InvalidOperationException("The archetypes are not loaded yet.");

    public void Request()
    {
        if (all is null)
        {
            AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
            CommandUtil.Execute(load());
        }
    }

    public ArchetypeComponent Create(ArchetypeID archetypeID, MutableAttributes attributes) =>
        VantrelArchetypes.CreateArchetype(archetypeID, attributes);

    public bool IsValidArchetypeID(ArchetypeID archetypeID) => All.ContainsKey(archetypeID);

    public bool TryGetArchetype(ArchetypeID archetypeID, [NotNullWhen(true)] out ArchetypeComponent? archetype) =>
        All.TryGetValue(archetypeID, out archetype);

    public IEnumerable<ArchetypeID> AllKeysExcept(ICollection<ArchetypeID> archetypeIDs) => All.Keys.Except(archetypeIDs);

    /// <summary>Gives null for an unknown identifier.</summary>
    public IEnumerable<ArchetypeComponent> ArchetypesForIDs(ICollection<ArchetypeID> archetypeIDs) =>
        archetypeIDs.Select(id => All.GetValueOrDefault(id)!);

    public IEnumerable<ArchetypeComponent> GetArchetypesWithAttributes(AttributeDefinition attribute) =>
        All.Values.Where(archetype => archetype.HasAttribute(attribute.Key)).ToList();

    /// <summary>
    /// The filter runs when the result is enumerated, and again with each enumeration, unlike
    /// GetArchetypesWithAttributes, which returns a finished list.
    /// </summary>
    public IEnumerable<ArchetypeComponent> GetArchetypesWithMatchingAttribute<T>(AttributeDefinition<T> attribute, params T[] values) =>
        All.Values.Where(archetype => values.Contains(archetype.GetAttribute(attribute).Value));

    public IEnumerable<ArchetypeComponent> GetArchetypesWithoutMatchingAttribute<T>(AttributeDefinition<T> attribute, params T[] values) =>
        All.Values.Where(archetype => !values.Contains(archetype.GetAttribute(attribute).Value));

    private IEnumerator load()
    {
        var kept = new LoadArchetypesFromDisk(VRKFileIO.Path.Combine(Paths.AppDataPath(), "archetypes"));

        // Handing each step on lets the command spread its work over time; ParseInto has to wait
        // until the steps have run out.
        foreach (var step in kept)
        {
            yield return step;
        }

        var found = new Dictionary<ArchetypeID, ArchetypeComponent>();

        try
        {
            kept.ParseInto(found, this);

            // An empty result is thrown as an exception so that it ends in the same log messages
            // as a failed parse.
            if (found.Count == 0)
            {
                throw new InvalidOperationException("There are no archetypes.");
            }
        }
        catch (Exception failure)
        {
            Log.Error(failure.Message);
            Log.Error("No archetypes cached on disk. Have you logged in at least once?");
        }

        // Reached after a failure too: whoever waits for Initialized then goes on with whatever
        // was parsed until then, perhaps an empty dictionary.
        all = found;
        Initialized = true;
    }
}
