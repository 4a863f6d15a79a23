namespace vantrel.benchmarks;

/// <summary>What the player feels who looks through all cards that there are.</summary>
public sealed class CollectionSuite : ISuite
{
    public void Measure(Figures figures) => ScrollFigures.Measure(figures);
}
