/*
 * Checks how samples are summed into an average and sorted into bins.
 */
using vantrel.analytics;

namespace vantrel.tests.analytics;

public sealed class PerformanceFiguresTests
{
    [Fact]
    public void Samples_AreSummedUp()
    {
        var metric = new AveragedPerformanceMetric();
        Assert.Equal((-1, -1, -1f), (metric.Min, metric.Max, metric.Average));

        foreach (var sample in (int[])[10, 20, 30])
        {
            metric.Sample(sample);
        }

        // The variance divides by all three samples: (100 + 0 + 100) / 3 = 66.67.
        Assert.Equal((10, 30, 20f, 66.67), (metric.Min, metric.Max, metric.Average, Math.Round(metric.Variance, 2)));

        var sum = new AveragedPerformanceMetric();
        // A whole metric counts as one sample, but brings its own lowest and highest values along.
        sum.Sample(metric);
        Assert.Equal((1, 10, 30, 20f), (sum.NumSamples, sum.Min, sum.Max, sum.Average));
    }

    [Theory]
    [InlineData(28, 28)]
    [InlineData(30, 30)]
    [InlineData(30.5f, 40)]
    [InlineData(61, int.MaxValue)]
    public void Sample_CountsWhereItBelongs_WithTheUpperEdge(float sample, int upperBound)
    {
        // The edges come unsorted. 30 still falls into the bin up to 30, 30.5 into that up to 40,
        // and 61 into the last, which is open.
        var distribution = new PerformanceDistributionData([40, 28, 30]);
        distribution.Sample(sample);
        Assert.Equal(upperBound, Assert.Single(distribution.DistributionBins, static bin => bin.Count == 1).UpperBound);
    }
}
