/*
 * Requests the player's scenarios with one message, fills a dictionary by ID from the answer, and
 * afterwards applies the server's diffs to it. Both paths end in build, which derives the roots
 * from the dictionary, so the two agree only once it has run. Readers get the live collections,
 * not copies, and only while Initialized is true.
 */
using vrk.core.attributes;
using vrk.core.errors;
using vrk.core.ids;
using vrk.core.serverData;

namespace vrk.core.progression;

/// <summary>Knows the scenarios of the player, as a tree that the server changes.</summary>
public sealed class Scenarios : ServerData<AllScenarios>
{
    public const int SCENARIO_RETRIEVAL_FAILED = 2420000;

    private readonly Dictionary<ScenarioID, ScenarioComponent> all = [];
    private readonly List<ScenarioComponent> roots = [];

    /// <summary>Gets what the server couldn't answer.</summary>
    public IHandleErrorInfo ErrorHandler { get; set; } = new ErrorLogger();

    /// <exception cref="InvalidOperationException">They aren't known yet.</exception>
    public IReadOnlyDictionary<ScenarioID, ScenarioComponent> All => Initialized ? all : throw new InvalidOperationException("Not Initialized!");

    /// <inheritdoc cref="All"/>
    public IReadOnlyList<ScenarioComponent> Roots => Initialized ? roots : throw new InvalidOperationException("Not Initialized!");

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<ScenarioDiff>(change);
        session.AddListener<ScenarioServerError>(fail);
        session.AddListener<ScenarioNotAvailable>(fail);
    }

    protected override void ask() => session.WriteSimpleMessage("GetProtobufScenarios");

    protected override void take(AllScenarios answer)
    {
        all.Clear();
        var message = answer.ProtoMessage;
        put(message.available, ScenarioStatus.Available);
        // Null leaves the status alone: a scenario that is also in the available list keeps
        // Available, and a new one just becomes known.
        put(message.unavailable, status: null);
        put(message.completed, ScenarioStatus.Completed);
        put(message.roots, ScenarioStatus.Root);
        build();
    }

    protected override void forget()
    {
        all.Clear();
        roots.Clear();
    }

    private void put(IEnumerable<vrk.protocol.progression.Scenario> scenarios, ScenarioStatus? status)
    {
        foreach (var scenario in scenarios)
        {
            var component = put(SerializableScenario.Of(scenario));

            if (status is { } known)
            {
                component.SetStatus(known, isSet: true);
            }
        }
    }

    /// <summary>
    /// Updates a known component in place, so a scenario that occurs in several lists of one answer
    /// stays one component and gathers the status of each.
    /// </summary>
    private ScenarioComponent put(SerializableScenario scenario)
    {
        if (all.TryGetValue(scenario.ScenarioID!, out var known))
        {
            known.UpdateWith(scenario);
            return known;
        }

        return all[scenario.ScenarioID!] = new ScenarioComponent(
            scenario.ScenarioID!, scenario.Children, new MutableAttributes(scenario.Attributes), scenario.EntryRequirements, scenario.CompletionRequirements);
    }

    private void change(ScenarioDiff diff)
    {
        // Visible scenarios go in first, because set finds only those that are already in the
        // dictionary.
        foreach (var scenario in diff.Visible.Where(static scenario => scenario.ScenarioID is not null))
        {
            put(scenario);
        }

        set(diff.Available, ScenarioStatus.Available, isSet: true);
        set(diff.Completed, ScenarioStatus.Completed, isSet: true);
        set(diff.Unavailable, ScenarioStatus.Available, isSet: false);
        // Removal comes after the additions, so an ID that is both visible and invisible ends up
        // gone. It must precede build, or a removed root would stay listed.
        Array.ForEach(diff.Invisible, gone => all.Remove(gone));
        build();
        markDirty();
    }

    private void set(ScenarioID[] scenarios, ScenarioStatus status, bool isSet)
    {
        // Unknown IDs give null, which OfType drops, so a status for them is ignored.
        foreach (var scenario in scenarios.Select(all.GetValueOrDefault).OfType<ScenarioComponent>())
        {
            scenario.SetStatus(status, isSet);
        }
    }

    /// <summary>
    /// Must follow every change to the dictionary or to a status. It starts from an empty list, so
    /// running it again adds no duplicates.
    /// </summary>
    private void build()
    {
        roots.Clear();
        roots.AddRange(all.Values.Where(static scenario => scenario.IsRoot));
        roots.ForEach(root => root.UpdateChildren(all));
    }

    private void fail() => ErrorHandler.Handle(SCENARIO_RETRIEVAL_FAILED);
}
