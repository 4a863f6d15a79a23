namespace vantrel.benchmarks;

/// <summary>Figures that belong together. A class EngineSuite is found by itself and runs with "./bench engine".</summary>
public interface ISuite
{
    void Measure(Figures figures);
}
