using vrk.engine.sound;

namespace vrk.engine.host;

/// <summary>
/// A host without a window, devices or sound output. Its clock moves only when it is told to, and whoever runs the game
/// plays the part of the player and of the system.
/// </summary>
public sealed class HeadlessHost(string dataFolder, string contentFolder) : IHost
{
    public event Action? QuitRequested;

    public double RealTime
    {
        get => field + Ticking();
        set => field = value - Ticking();
    }

    /// <summary>Seconds that pass by themselves, for measurements of what divides its work by the clock.</summary>
    public Func<double> Ticking { get; set; } = static () => 0;

    /// <summary>The date and time at which <see cref="RealTime"/> is zero.</summary>
    public DateTimeOffset StartedAt { get; set; } = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);

    public DateTimeOffset Now => StartedAt.AddSeconds(RealTime);

    public TimeProvider Patience { get; set; } = TimeProvider.System;

    public string DataFolder { get; } = dataFolder;

    public long? FreeSpace { get; set; } = 100_000_000_000;

    public string ContentFolder { get; } = contentFolder;

    public Dictionary<string, string> Options { get; } = [];

    public HeadlessScreen Screen { get; } = new();

    public HeadlessWindow Window => field ??= new HeadlessWindow(Screen);

    public HeadlessDevices Devices { get; } = new();

    public HeadlessMachine Machine { get; } = new();

    public ISoundSource? Sound { get; set; }

    IReadOnlyDictionary<string, string> IHost.Options => Options;

    IScreen IHost.Screen => Screen;

    IWindow IHost.Window => Window;

    IInputDevices IHost.Devices => Devices;

    IMachine IHost.Machine => Machine;

    public void RestUntil(double time) => RealTime = Math.Max(RealTime, time);

    /// <summary>Does what the close button of a window does.</summary>
    public void RequestQuit() => QuitRequested?.Invoke();
}
