using vantrel.match.messages;
using vantrel.match.sound;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.selection.answers;

namespace vantrel.match.state;

/// <summary>What waits on the stack, from the bottom to the top, as it is shown: who is aimed at, and by which effects.</summary>
public sealed class StackEffects : VersionedModel
{
    public OrderedDictionary<StackID, StackEntry> Stack { get; } = [];

    /// <summary>Puts a new <see cref="StackEntry"/> on top.</summary>
    /// <exception cref="ArgumentException">There is one of that name already.</exception>
    public StackEntry PushStack(
        StackID id,
        EntityID source,
        IEnumerable<IEnumerable<EntityID>> targets,
        IReadOnlyList<AbilityStackEffects?>? effects = null,
        IReadOnlyList<AbilitySoundFXValues?>? soundFx = null,
        IReadOnlyDictionary<EntityID, List<BaseAttribute>>? amounts = null)
    {
        var entry = new StackEntry(id, source, targets, effects, soundFx, amounts);
        Stack.Add(id, entry);
        markDirty();
        return entry;
    }

    /// <summary>Does what the server tells.</summary>
    public StackEntry PushStack(VantrelPushStackDisplay push) =>
        PushStack(push.Key!, push.EntityID!, listTargets(push.Targets), push.Effects, push.SoundEffects, push.TargetAmounts);

    /// <summary>Replaces an entry in its place; it is silent from then on.</summary>
    /// <returns>Whether there is one.</returns>
    public bool ModifyStack(
        StackID id,
        EntityID source,
        IEnumerable<IEnumerable<EntityID>> targets,
        IReadOnlyList<AbilityStackEffects?>? effects = null,
        IReadOnlyDictionary<EntityID, List<BaseAttribute>>? amounts = null)
    {
        if (GetStackEntry(id) is not { } entry)
        {
            return false;
        }

        entry.Modify(source, targets, effects, soundFx: null, amounts);
        markDirty();
        return true;
    }

    /// <inheritdoc cref="PushStack(VantrelPushStackDisplay)"/>
    public bool ModifyStack(VantrelModifyStackDisplay modify) =>
        ModifyStack(modify.Key!, modify.EntityID!, listTargets(modify.Targets), modify.Effects, modify.TargetAmounts);

    public void RemoveStack(StackID id)
    {
        Stack.Remove(id);
        markDirty();
    }

    /// <summary>Who follows the version keeps what they show until the next push.</summary>
    public void RemoveAll() => Stack.Clear();

    /// <summary>Takes over the stack of a game that is described.</summary>
    public void InitializeFrom(VantrelSerializedGameState state)
    {
        RemoveAll();

        foreach (var (id, entry) in state.CurrentStackVFX)
        {
            PushStack(id, entry.Source!, [entry.Targets], entry.StackEffects, soundFx: null, entry.TargetAmounts);
        }
    }

    /// <summary>Takes over another stack, an entry with each step. Each is one ability then, with all targets and what is seen of the first part.</summary>
    public IEnumerable<StackEntry> InitializeFrom(StackEffects other)
    {
        RemoveAll();

        foreach (var entry in other.Stack.Values.ToArray())
        {
            // All parts of an entry share the amounts.
            var first = entry.TargetedAbilities.FirstOrDefault();
            yield return PushStack(entry.StackID, entry.Source, [entry.Targets], [first?.Effects], [first?.SoundEffects], first?.TargetAmounts);
        }
    }

    public StackEntry? GetStackEntry(StackID id) => Stack.GetValueOrDefault(id);

    /// <summary>Adds whose abilities these are, from the bottom to the top.</summary>
    public void GetSources(ICollection<EntityID> sources)
    {
        foreach (var entry in Stack.Values)
        {
            sources.Add(entry.Source);
        }
    }

    /// <summary>The targets of all abilities of an entity.</summary>
    public List<EntityID> GetAllStackTargets(EntityID source) =>
        [.. Stack.Values.Where(entry => entry.Source == source).SelectMany(static entry => entry.Targets)];

    /// <summary>Adds the sources of all entries that have no parts with targets at all.</summary>
    public void GetTargetlessStackEntries(ICollection<EntityID> sources)
    {
        foreach (var entry in Stack.Values)
        {
            if (entry.TargetedAbilities.Count == 0)
            {
                sources.Add(entry.Source);
            }
        }
    }

    /// <summary>Adds who is aiming at an entity, but for itself and those that are in the list already.</summary>
    public void GetTargetingEntities(EntityID entity, ICollection<EntityID> sources)
    {
        foreach (var entry in Stack.Values)
        {
            if (entry.Source != entity && entry.Targeting(entity) && !sources.Contains(entry.Source))
            {
                sources.Add(entry.Source);
            }
        }
    }

    /// <summary>Adds who is aiming at an entity, and then who is aiming at those.</summary>
    public void GetTargetingEntitiesRecursive(EntityID entity, IList<EntityID> sources)
    {
        var known = sources.Count;
        GetTargetingEntities(entity, sources);

        for (var (i, direct) = (known, sources.Count); i < direct && !sources.Contains(entity); i++)
        {
            GetTargetingEntities(sources[i], sources);
        }
    }

    private static IEnumerable<EntityID>[] listTargets(EntityListTargetResponse[] targets) =>
        Array.ConvertAll(targets, static part => (IEnumerable<EntityID>)part.EntityList);
}
