/*
 * Sorts samples into bins fixed at construction and counts them until Reset, which empties the
 * counts but keeps the bins.
 */
namespace vantrel.analytics;

/// <summary>Counts how often numbers fall between some others.</summary>
public sealed class PerformanceDistributionData
{
    private readonly DistributionBin[] bins;

    /// <param name="edges">What parts the bins. The outer two have no end.</param>
    public PerformanceDistributionData(IEnumerable<int> edges)
    {
        // Edges may come in any order; 4 and 2 give three bins: up to 2, above 2 to 4, and above
        // 4.
        int[] sorted = [int.MinValue, .. edges.Order(), int.MaxValue];
        bins = [.. sorted.Zip(sorted.Skip(1), static (low, high) => new DistributionBin(low, high))];
    }

    /// <summary>
    /// These are the live bins, so PerformanceMetrics copies them into its report before Reset
    /// clears the counts.
    /// </summary>
    public IReadOnlyList<DistributionBin> DistributionBins => bins;

    public void Sample(float sample)
    {
        foreach (var bin in bins)
        {
            // A sample on an edge belongs to the lower bin: 4 counts in 2 to 4. NaN fits none and
            // ends in the log.
            if (bin.LowerBound < sample && sample <= bin.UpperBound)
            {
                bin.Count++;
                return;
            }
        }

        Log.Error($"Failed to find a distribution bin for performance analytics sample {sample}.");
    }

    public void Reset()
    {
        foreach (var bin in bins)
        {
            bin.Count = 0;
        }
    }
}
