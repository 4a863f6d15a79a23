namespace vantrel.benchmarks;

/// <summary>What the player waits for and feels from the start of the game to the first cards.</summary>
public sealed class StartSuite : ISuite
{
    public void Measure(Figures figures)
    {
        StartFigures.Measure(figures);
        ScrollFigures.Measure(figures);
    }
}
