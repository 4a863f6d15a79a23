namespace vantrel.data;

/// <summary>Makes data for views that show how far something has come on its way through tiers.</summary>
public static class TieredProgressUtil
{
    /// <summary>The progress, in a composition with all else that its views show.</summary>
    /// <param name="incrementOnPrevious">See <see cref="BasicTieredProgress"/>, as for <paramref name="previous"/>.</param>
    public static BasicTieredProgress Get(
        string? name,
        string? body,
        float current,
        IReadOnlyList<float> thresholds,
        bool incrementOnPrevious,
        float previous,
        params IEnumerable<DataComponent> extraComponents)
    {
        var progress = new BasicTieredProgress(current, thresholds, incrementOnPrevious, previous);
        _ = new DataComposition([progress, new BasicName(name), new BasicDescription(body), .. extraComponents]);
        return progress;
    }
}
