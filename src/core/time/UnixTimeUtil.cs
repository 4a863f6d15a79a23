namespace vrk.core.time;

/// <summary>Time stamps counted from the beginning of 1970 in UTC. A date-time that is not marked as UTC counts as local.</summary>
public static class UnixTimeUtil
{
    public static long ToUnixTimeSeconds(DateTime dateTime) => new DateTimeOffset(dateTime).ToUnixTimeSeconds();

    public static long ToUnixTimeMilliseconds(DateTime dateTime) => new DateTimeOffset(dateTime).ToUnixTimeMilliseconds();

    public static DateTime DateTimeFromMilliseconds(long unixTime) => DateTimeOffset.FromUnixTimeMilliseconds(unixTime).UtcDateTime;
}
