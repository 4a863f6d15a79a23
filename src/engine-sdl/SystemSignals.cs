using System.Runtime.InteropServices;

namespace vrk.engine.sdl;

/// <summary>
/// Turns the system's requests to end (Ctrl+C, logging out, a closed terminal) into a question for the game. A second
/// request while the first has not even been noticed ends the process: the game hangs.
/// </summary>
internal sealed class SystemSignals : IDisposable
{
    private readonly PosixSignalRegistration[] registrations;
    private volatile bool pending;

    public SystemSignals() => registrations =
    [
        PosixSignalRegistration.Create(PosixSignal.SIGINT, take),
        PosixSignalRegistration.Create(PosixSignal.SIGTERM, take),
        PosixSignalRegistration.Create(PosixSignal.SIGHUP, take),
    ];

    /// <summary>Whether there was a request since the last call.</summary>
    public bool Take()
    {
        var was = pending;
        pending = false;
        return was;
    }

    public void Dispose()
    {
        foreach (var registration in registrations)
        {
            registration.Dispose();
        }
    }

    private void take(PosixSignalContext signal)
    {
        signal.Cancel = !pending;
        pending = true;
    }
}
