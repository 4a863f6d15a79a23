namespace vrk.core.networking;

/// <summary>The average of the last samples. Usable from every thread.</summary>
public sealed class AverageIntFromSamples
{
    private readonly Queue<int> samples = [];
    private readonly uint sampleCount;
    private long sum;
    private volatile int average;

    /// <param name="sampleCount">How many of the last samples count.</param>
    public AverageIntFromSamples(uint sampleCount)
    {
        if (sampleCount == 0)
        {
            throw new ArgumentOutOfRangeException(nameof(sampleCount), "sampleCount must be at least 1.");
        }

        this.sampleCount = sampleCount;
    }

    /// <summary>0 without samples.</summary>
    public int Average => average;

    public void Add(int sample)
    {
        lock (samples)
        {
            samples.Enqueue(sample);
            sum += sample;

            if (samples.Count > sampleCount)
            {
                sum -= samples.Dequeue();
            }

            average = (int)Math.Round(sum / (double)samples.Count);
        }
    }
}
