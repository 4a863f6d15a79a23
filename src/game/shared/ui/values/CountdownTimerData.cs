namespace vantrel.ui.values;

/// <summary>When something ends, by the server's clock or by that of the player's device.</summary>
public sealed class CountdownTimerData : DataComponent
{
    private readonly ZarnTime targetTime;

    /// <summary>Null where the device's clock counts.</summary>
    private readonly SessionProvider? session;

    public CountdownTimerData(ZarnTime target, bool useLocalTime)
    {
        session = useLocalTime ? null : Finder.TryFind<SessionProvider>();
        targetTime = target;
    }

    /// <param name="target">In milliseconds since the beginning of 1970.</param>
    /// <param name="useLocalTime">Whether the device's clock counts.</param>
    public CountdownTimerData(long target, bool useLocalTime)
        : this(new ZarnTime(target), useLocalTime)
    {
    }

    /// <param name="span">From now on.</param>
    /// <param name="useLocalTime">Whether the device's clock counts.</param>
    public CountdownTimerData(TimeSpan span, bool useLocalTime)
        : this(default(ZarnTime), useLocalTime) => targetTime = now + span;

    /// <summary>Zero once the time has come.</summary>
    public TimeSpan TimeRemaining => targetTime > now ? targetTime - now : TimeSpan.Zero;

    private ZarnTime now => session.Exists() && session.Initialized
        ? session.Session.ServerTimeNow
        : new ZarnTime(Engine.Current.Host.Now.ToUnixTimeMilliseconds());
}
