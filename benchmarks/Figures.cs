using System.Globalization;

namespace vantrel.benchmarks;

/// <summary>Measures, prints a line per figure and compares it with its aim.</summary>
public sealed class Figures(TextWriter output)
{
    private const int allocatingRuns = 200;

    /// <summary>How many figures missed their aim.</summary>
    public int Missed { get; private set; }

    /// <summary>How many times as long the work takes as the other work, which sets the measure.</summary>
    public void Ratio(string name, double atMost, Action work, Action against) =>
        Add(name, new Comparison(work, against).Ratio(), "ratio", atMost);

    /// <summary>How much memory one run of the work allocates on this thread, on average.</summary>
    public void Allocation(string name, double atMost, Action work)
    {
        Timing.Settle(() => run(work));
        var before = GC.GetAllocatedBytesForCurrentThread();
        run(work);
        Add(name, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)allocatingRuns, "bytes", atMost);
    }

    public void Add(string name, double value, string unit, double atMost) =>
        add(name, value, unit, value <= atMost, string.Create(CultureInfo.InvariantCulture, $"at most {atMost}"));

    /// <summary>For figures that are the better the greater they are.</summary>
    public void AddAtLeast(string name, double value, string unit, double atLeast) =>
        add(name, value, unit, value >= atLeast, string.Create(CultureInfo.InvariantCulture, $"at least {atLeast}"));

    private static void run(Action work)
    {
        for (var i = 0; i < allocatingRuns; i++)
        {
            work();
        }
    }

    private void add(string name, double value, string unit, bool isMet, string aim)
    {
        output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {value:0.##} {unit}"));

        if (!isMet)
        {
            Missed++;
            Console.Error.WriteLine($"{name} misses its aim of {aim} {unit}.");
        }
    }
}
