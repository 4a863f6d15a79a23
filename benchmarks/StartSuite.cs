namespace vantrel.benchmarks;

/// <summary>What the player waits for from the start of the game to the home screen.</summary>
public sealed class StartSuite : ISuite
{
    public void Measure(Figures figures) => StartFigures.Measure(figures);
}
