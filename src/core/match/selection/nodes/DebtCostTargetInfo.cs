namespace vrk.core.match.selection.nodes;

/// <summary>What a player will owe for one target of an action.</summary>
/// <param name="Source">What the action is done with.</param>
/// <param name="AbilityID">The action.</param>
/// <param name="DebtCost">How much it is.</param>
/// <param name="TargetIndex">Which of its targets.</param>
public sealed record DebtCostTargetInfo(EntityID Source, AbilityID AbilityID, int DebtCost, int TargetIndex);
