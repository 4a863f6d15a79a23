using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.choices;

/// <summary>A choice among what can be done with one entity.</summary>
public interface IActionSelection : ISelectionNode
{
    AbilityID? SelectedAbility { get; }

    /// <summary>None once one is chosen.</summary>
    IReadOnlyList<SelectableAction> AvailableAbilities { get; }

    void Select(AbilityID ability);

    void Unselect();

    /// <summary>The step that follows if this is chosen.</summary>
    ISelectionNode? PeekNode(AbilityID ability);

    /// <summary>What an action will hit without being aimed at it.</summary>
    /// <param name="ability">The action.</param>
    /// <param name="targetIndices">Which of its targets to look at; null for all.</param>
    IEnumerable<EntityID> GetPredictedEntityTargets(AbilityID? ability, IReadOnlyCollection<int>? targetIndices = null);

    /// <summary>How good it is for the player that an action hits somebody without being aimed at them.</summary>
    TargetStrength StrengthOfPredicted(AbilityID ability, EntityID target);
}
