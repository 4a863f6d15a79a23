using vrk.core.attributes;
using vrk.core.data.composition;
using vrk.core.ids;

namespace vrk.core.progression;

/// <summary>How the player stands with a scenario. It can be several of these.</summary>
public enum ScenarioStatus
{
    /// <summary>Belongs to no other.</summary>
    Root = 0,
    Completed = 1,
    Available = 2,
}

/// <summary>A step of a progression that the server defines, with those that follow from it.</summary>
public sealed class ScenarioComponent(
    ScenarioID id, ScenarioID[]? childrenIDs, MutableAttributes attributes, string entryRequirements, string completionRequirements)
    : VersionedDataComponent
{
    private readonly ScenarioID[] childrenIDs = childrenIDs ?? [];
    private readonly List<ScenarioComponent> childrenComponents = [];
    private readonly VersionedSet<ScenarioStatus> statuses = new();

    public ScenarioID ScenarioID => id;

    public ReadOnlyAttributes Attributes => attributes.AsReadOnly;

    public string EntryRequirements { get; private set; } = entryRequirements;

    public string CompletionRequirements { get; private set; } = completionRequirements;

    /// <summary>Those that are known.</summary>
    public IReadOnlyList<ScenarioComponent> Children => childrenComponents;

    /// <summary>Null for a root.</summary>
    public ScenarioComponent? Parent { get; private set; }

    public bool HasChildren => childrenIDs.Length > 0;

    public bool Available => statuses.Contains(ScenarioStatus.Available);

    public bool Completed => statuses.Contains(ScenarioStatus.Completed);

    public bool IsRoot => statuses.Contains(ScenarioStatus.Root);

    public override ulong Version => base.Version + statuses.Version;

    /// <summary>What follows from it stays as it was.</summary>
    /// <exception cref="InvalidOperationException">It is about another one.</exception>
    public void UpdateWith(SerializableScenario scenario)
    {
        ArgumentNullException.ThrowIfNull(scenario);

        if (!id.Equals(scenario.ScenarioID))
        {
            throw new InvalidOperationException("ScenarioIDs do not match.");
        }

        attributes.UpdateWith(scenario.Attributes);
        (EntryRequirements, CompletionRequirements) = (scenario.EntryRequirements, scenario.CompletionRequirements);
        markDirty();
    }

    public void SetStatus(ScenarioStatus status, bool isSet)
    {
        if (isSet)
        {
            statuses.Add(status);
        }
        else
        {
            statuses.Remove(status);
        }
    }

    /// <summary>Finds those that follow from it, and all that follow from these.</summary>
    public void UpdateChildren(IReadOnlyDictionary<ScenarioID, ScenarioComponent> all)
    {
        childrenComponents.Clear();

        foreach (var child in childrenIDs.Select(all.GetValueOrDefault).OfType<ScenarioComponent>())
        {
            child.Parent = this;
            childrenComponents.Add(child);
            child.UpdateChildren(all);
        }
    }

    public override DataComponent Clone() => new ScenarioComponent(id, childrenIDs, attributes, EntryRequirements, CompletionRequirements);
}
