namespace vrk.core.match.selection.nodes;

/// <summary>Says which targets of an action will be hit though nobody chooses them.</summary>
/// <param name="Source">What the action is done with.</param>
/// <param name="AbilityID">The action.</param>
/// <param name="TargetIndices">Which of its targets; null for all.</param>
public sealed record PredictiveTargetInfo(EntityID Source, AbilityID AbilityID, int[]? TargetIndices)
{
    /// <summary>Reads what the server sends beside an offer. What makes no sense there is left out.</summary>
    public static PredictiveTargetInfo[] ReadAll(IReadOnlyDictionary<string, object?> parameters)
    {
        if (parameters.GetValueOrDefault("PredictiveTargets") is not object?[] all)
        {
            return [];
        }

        var read = new List<PredictiveTargetInfo>(all.Length);

        foreach (var one in all)
        {
            if (one is IReadOnlyDictionary<string, object?> values
                && TryReadID(values, "source", out var source)
                && TryReadID(values, "abilityID", out var ability))
            {
                read.Add(new PredictiveTargetInfo(new EntityID(source), new AbilityID(ability), readIndices(values)));
            }
        }

        return [.. read];
    }

    /// <summary>What isn't named is left out in silence.</summary>
    internal static bool TryReadID(IReadOnlyDictionary<string, object?> values, string key, out Guid id)
    {
        id = default;

        if (values.GetValueOrDefault(key) is not string text)
        {
            return false;
        }

        if (Guid.TryParse(text, out id))
        {
            return true;
        }

        Log.Error($"{key} is no identifier: {text}");
        return false;
    }

    private static int[]? readIndices(IReadOnlyDictionary<string, object?> values)
    {
        if (values.GetValueOrDefault("targetIndices") is not object?[] indices)
        {
            return null;
        }

        if (indices.All(static index => index is int))
        {
            return [.. indices.Cast<int>()];
        }

        Log.Error($"targetIndices of PredictiveTargets are no numbers: {string.Join(", ", indices)}");
        return null;
    }
}
