namespace vrk.engine.host;

/// <summary>A host without a window or devices, whose clock moves only when it is told to.</summary>
public sealed class HeadlessHost(string dataFolder, string contentFolder) : IHost
{
    public double RealTime { get; set; }

    /// <summary>The date and time at which <see cref="RealTime"/> is zero.</summary>
    public DateTimeOffset StartedAt { get; set; } = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);

    public DateTimeOffset Now => StartedAt.AddSeconds(RealTime);

    public string DataFolder { get; } = dataFolder;

    public string ContentFolder { get; } = contentFolder;
}
