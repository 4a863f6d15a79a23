namespace vrk.core.match.selection.nodes;

/// <summary>Finds what a player will owe for an answer.</summary>
public static class DebtCostUtil
{
    /// <summary>Reads what the server sends beside an offer. What makes no sense there is left out.</summary>
    public static IReadOnlyList<DebtCostTargetInfo> GetDebtCostTargetInfos(IReadOnlyDictionary<string, object?>? selectionParams)
    {
        if (selectionParams?.GetValueOrDefault("DebtCosts") is not object?[] all)
        {
            return [];
        }

        var read = new List<DebtCostTargetInfo>(all.Length);

        foreach (var one in all)
        {
            if (one is IReadOnlyDictionary<string, object?> values
                && PredictiveTargetInfo.TryReadID(values, "source", out var source)
                && PredictiveTargetInfo.TryReadID(values, "abilityID", out var ability))
            {
                read.Add(new(new(source), new(ability), toInt(values.GetValueOrDefault("debtCost")) ?? 0, toInt(values.GetValueOrDefault("targetIndex")) ?? 0));
            }
        }

        return read;
    }

    /// <summary>Null for what makes no debt.</summary>
    /// <param name="node">Where the player is.</param>
    /// <param name="isForThisStep">Whether only what this very step costs counts, and not what any step of the answer does.</param>
    public static int? FindDebtCost(ISelectionNode node, bool isForThisStep = false)
    {
        if (node.Root is SelectionWithTargetsNode targets)
        {
            return toInt(targets.GetSelectionParams.GetValueOrDefault("DebtCost"));
        }

        if (node.Root is not SelectionWithTargetsAndActionsNode actions)
        {
            return null;
        }

        if (toInt(actions.GetSelectionParams.GetValueOrDefault("DebtCost")) is { } cost)
        {
            return cost;
        }

        foreach (var info in GetDebtCostTargetInfos(actions.GetSelectionParams))
        {
            if (actions.PreviousSelections.Contains(info.Source) && (!isForThisStep || info.TargetIndex == findStep(actions, info.Source, node)))
            {
                return info.DebtCost;
            }
        }

        return null;
    }

    /// <summary>How many targets come before this one.</summary>
    private static int findStep(SelectionWithTargetsAndActionsNode actions, EntityID chosen, ISelectionNode node)
    {
        var count = 0;

        for (var step = actions.PeekNode(chosen)?.NodeToAdvanceTo; step?.NodeToAdvanceTo is { } next && step != node; step = next)
        {
            count++;
        }

        return count;
    }

    private static int? toInt(object? value) => value is int or long ? Convert.ToInt32(value, System.Globalization.CultureInfo.InvariantCulture) : null;
}
