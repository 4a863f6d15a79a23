namespace vantrel.analytics;

/// <summary>Sums up numbers that come one by one. Until the first has come, all figures are -1.</summary>
public sealed class AveragedPerformanceMetric
{
    public AveragedPerformanceMetric() => Reset();

    public int NumSamples { get; private set; }

    public int Min { get; private set; }

    public int Max { get; private set; }

    public float Average { get; private set; }

    /// <summary>Of all samples, not of a choice from more of them.</summary>
    public float Variance { get; private set; }

    public float StdDev { get; private set; }

    public void Reset()
    {
        NumSamples = 0;
        Min = Max = -1;
        Average = Variance = StdDev = -1;
    }

    public void Sample(int sample)
    {
        if (NumSamples == 0)
        {
            (Min, Max, Average, Variance) = (sample, sample, sample, 0);
        }

        NumSamples++;
        Min = Math.Min(Min, sample);
        Max = Math.Max(Max, sample);

        // In one pass and without large sums, so that nothing is lost in long scenes.
        var distance = sample - Average;
        Average += distance / NumSamples;
        Variance += ((distance * (sample - Average)) - Variance) / NumSamples;
        StdDev = MathF.Sqrt(Variance);
    }

    /// <summary>Counts another summary as one sample, but keeps its extremes.</summary>
    public void Sample(AveragedPerformanceMetric other)
    {
        Sample((int)MathF.Round(other.Average));
        Min = Math.Min(Min, other.Min);
        Max = Math.Max(Max, other.Max);
    }
}
