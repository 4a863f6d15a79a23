using System.Runtime.CompilerServices;

namespace vrk.core.time;

/// <summary>
/// Estimates the game server's time from the first time stamp that it sent. Later ones change nothing, nor does a restart
/// of the game.
/// </summary>
public static class ServerClock
{
    /// <summary>How far the server's time is ahead of this device's.</summary>
    private static readonly PerGame<StrongBox<TimeSpan?>> serverTimeDifferential = new(static () => new(), outlivesRestart: true);

    /// <summary>The server's time in UTC. It must have been set.</summary>
    public static DateTime CurrentServerTime =>
        deviceTime + (serverTimeDifferential.Value.Value ?? throw new InvalidOperationException("The server has not told its time yet."));

    private static DateTime deviceTime => Engine.Current.Host.Now.UtcDateTime;

    /// <param name="milliseconds">Since the beginning of 1970 in UTC.</param>
    public static void SetTime(long milliseconds) => SetTime(UnixTimeUtil.DateTimeFromMilliseconds(milliseconds));

    public static void SetTime(DateTime utc) => serverTimeDifferential.Value.Value ??= utc - deviceTime;
}
