/*
 * Offers each entity that can act, and leads from it to its actions and then to their targets. The
 * constructor regroups the message's flat rows by entity and has the factory make one action node
 * for each. When the choice ends, getResponseMessage joins the chosen entity, the action picked in
 * its node and the answers of the steps.
 */
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player's free choice: with whom or what they do something. Then comes what, and then to whom.</summary>
public sealed class SelectionWithTargetsAndActionsNode : OneEntitySelection<IActionSelection>
{
    private readonly SelectionWithTargetsAndActionsRequired message;

    public SelectionWithTargetsAndActionsNode(SelectionWithTargetsAndActionsRequired message, ISelectionNodeFactory factory)
        : base(message, factory, message.Forced, message.TargetType, message.TargetPreferences)
    {
        this.message = message;

        // Rows (A, first), (A, second), (B, first) give A one node with two actions and B one with
        // a single action.
        foreach (var actions in message.TargetMap.GroupBy(static row => row.EntityID!))
        {
            var steps = new OrderedDictionary<SelectableAction, TargetInformation[]>();

            foreach (var row in actions)
            {
                // The same action twice for one entity throws here.
                steps.Add(row.SelectableAction!, row.TargetInfoList);
            }

            nextSteps.Add(actions.Key, factory.GetSelection(steps, this, this));
        }

        PredictiveTargets = PredictiveTargetInfo.ReadAll(message.Params);
    }

    /// <summary>What can be done with each entity.</summary>
    public IReadOnlyDictionary<EntityID, IActionSelection> SelectionsMap => nextSteps;

    /// <summary>Whom actions will hit though nobody aims them there.</summary>
    public IReadOnlyList<PredictiveTargetInfo> PredictiveTargets { get; }

    /// <summary>Whether no spells wait.</summary>
    public bool StackEmpty => message.Params.GetValueOrDefault("StackEmpty") is true;

    public IReadOnlyDictionary<string, object?> GetSelectionParams => message.Params;

    public IReadOnlyList<SelectionWithTargetsAndActionsRequired.TargetsAndActions> TargetMap => message.TargetMap;

    /// <summary>
    /// Goes by what is chosen and not by cancelled: unless exactly one entity is selected, entity
    /// and action are null and there are no responses.
    /// </summary>
    protected override object getResponseMessage(bool cancelled) => PreviousSelections is [var chosen]
        ? Outgoing.SelectionWithTargetsAndActions(message, chosen, nextSteps[chosen].SelectedAbility, getResponses())
        : Outgoing.SelectionWithTargetsAndActions(message, entity: null, action: null, []);
}
