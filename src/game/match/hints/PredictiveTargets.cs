using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.hints;

/// <summary>Whom the card that the player holds will hit though nobody aims it there.</summary>
internal sealed class PredictiveTargets
{
    private readonly HashSet<EntityID> targets = [];
    private readonly HashSet<EntityID> unwanted = [];
    private (ISelectionNode? Actions, AbilityID? Ability) foundFor;

    public bool Contains(EntityID entity) => targets.Contains(entity);

    /// <summary>Whether it is one of them, and the player would rather not hit it.</summary>
    public bool IsUnwanted(EntityID entity) => unwanted.Contains(entity);

    /// <summary>The server says it together with what can be done.</summary>
    /// <param name="choice">Where the player is.</param>
    public void Follow(ISelectionNode? choice)
    {
        while (choice is not null and not IActionSelection)
        {
            choice = choice.Parent;
        }

        var now = (choice, (choice as IActionSelection)?.SelectedAbility);

        if (now == foundFor)
        {
            return;
        }

        foundFor = now;
        targets.Clear();
        unwanted.Clear();

        if (now is (IActionSelection chosen, { } ability) && chosen.Root is SelectionWithTargetsAndActionsNode offer)
        {
            targets.UnionWith(find(offer, chosen, ability));

            // A closure would be made in each frame, whether anything has changed or not.
            foreach (var target in targets)
            {
                if (chosen.StrengthOfPredicted(ability, target) == TargetStrength.Negative)
                {
                    unwanted.Add(target);
                }
            }
        }
    }

    private static IEnumerable<EntityID> find(SelectionWithTargetsAndActionsNode offer, IActionSelection chosen, AbilityID ability) =>
        offer.PredictiveTargets.FirstOrDefault(one => offer.PreviousSelections.Contains(one.Source) && one.AbilityID == ability) is { } info
            ? chosen.GetPredictedEntityTargets(ability, info.TargetIndices)
            : [];
}
