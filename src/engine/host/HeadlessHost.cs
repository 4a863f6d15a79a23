namespace vrk.engine.host;

/// <summary>A host without a window or devices, whose clock moves only when it is told to.</summary>
public sealed class HeadlessHost(string dataFolder, string contentFolder) : IHost
{
    public double RealTime { get; set; }

    public string DataFolder { get; } = dataFolder;

    public string ContentFolder { get; } = contentFolder;
}
