namespace vantrel.benchmarks;

/// <summary>Figures that are known beforehand. When they are off, so are all others: the machine is too busy to measure.</summary>
public sealed class SelfSuite : ISuite
{
    private readonly int[] numbers = [.. Enumerable.Range(0, 1000)];
    private object? kept;
    private int sum;

    public void Measure(Figures figures)
    {
        figures.Ratio("self-same-work", 1.05, work: add, against: add);
        figures.Ratio("self-double-work", 2.1, work: () => { add(); add(); }, against: add);
        figures.Allocation("self-allocation", 24, () => kept = new object());
    }

    private void add()
    {
        foreach (var number in numbers)
        {
            sum += number;
        }
    }
}
