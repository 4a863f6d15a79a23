namespace vrk.core.networking;

/// <summary>Measures how fast something comes in, on one thread.</summary>
internal sealed class DownloadRate
{
    private const uint samples = 10;

    private static readonly TimeSpan sampleTime = TimeSpan.FromMilliseconds(500);

    private readonly AverageIntFromSamples sampler = new(samples);
    private long lastSample;
    private int bytesSinceLastSample;

    /// <summary>How many bytes came in half a second, on average. For every thread.</summary>
    public int Average => sampler.Average;

    public void Add(int bytes)
    {
        bytesSinceLastSample += bytes;

        if (lastSample == 0 || TimeProvider.System.GetElapsedTime(lastSample) >= sampleTime)
        {
            lastSample = TimeProvider.System.GetTimestamp();
            sampler.Add(bytesSinceLastSample);
            bytesSinceLastSample = 0;
        }
    }
}
