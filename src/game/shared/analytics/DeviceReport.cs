namespace vantrel.analytics;

/// <summary>How reports put what several of them say.</summary>
internal static class DeviceReport
{
    /// <summary>Processor and graphics. The number that some systems give the latter is unknown here.</summary>
    public static string Generation
    {
        get
        {
            var machine = Engine.Current.Host.Machine.Facts;
            return $"{machine.Processor} & {machine.GraphicsDevice} (0)";
        }
    }

    /// <summary>These have a million bytes.</summary>
    public static float ToMegabytes(ulong bytes) => bytes / 1000f / 1000f;
}
