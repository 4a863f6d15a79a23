using System.ComponentModel;
using System.Globalization;
using vrk.core.time;

namespace vrk.core.zarnServer;

/// <summary>A point in time as the game server counts it: milliseconds since the beginning of 1970 in UTC.</summary>
[TypeConverter(typeof(ZarnTimeConverter))]
public readonly record struct ZarnTime(long Timestamp) : IComparable<ZarnTime>, IFormattable
{
    private const long longestSpan = long.MaxValue / TimeSpan.TicksPerMillisecond;

    public static readonly ZarnTime MinValue = new(0);

    /// <summary>Stands for "never". As a date it is the last one that the calendar has.</summary>
    public static readonly ZarnTime MaxValue = new(long.MaxValue);

    private static readonly long lastDate = UnixTimeUtil.ToUnixTimeMilliseconds(DateTime.SpecifyKind(DateTime.MaxValue, DateTimeKind.Utc));

    public DateTime AsLocalTime => utc.ToLocalTime();

    public int Year => utc.Year;

    public int Month => utc.Month;

    public int Day => utc.Day;

    public int Hour => utc.Hour;

    public int Minute => utc.Minute;

    private DateTime utc => UnixTimeUtil.DateTimeFromMilliseconds(Math.Min(Timestamp, lastDate));

    /// <summary>"Never" stays never, whatever is added.</summary>
    public static ZarnTime operator +(ZarnTime time, TimeSpan span) => time == MaxValue ? time : new(time.Timestamp + (long)span.TotalMilliseconds);

    public static ZarnTime operator -(ZarnTime time, TimeSpan span) => new(time.Timestamp - (long)span.TotalMilliseconds);

    /// <summary>The time until "never" is the longest that there is.</summary>
    public static TimeSpan operator -(ZarnTime left, ZarnTime right) =>
        TimeSpan.FromMilliseconds(Math.Clamp(left.Timestamp - right.Timestamp, -longestSpan, longestSpan));

    public static bool operator <(ZarnTime left, ZarnTime right) => left.Timestamp < right.Timestamp;

    public static bool operator >(ZarnTime left, ZarnTime right) => left.Timestamp > right.Timestamp;

    public static bool operator <=(ZarnTime left, ZarnTime right) => left.Timestamp <= right.Timestamp;

    public static bool operator >=(ZarnTime left, ZarnTime right) => left.Timestamp >= right.Timestamp;

    public static ZarnTime FromMilliseconds(long milliseconds) => new(milliseconds);

    public int GetYear(Calendar calendar) => calendar.GetYear(utc);

    public ZarnTime AddMonths(int months) => this == MaxValue ? this : new(UnixTimeUtil.ToUnixTimeMilliseconds(utc.AddMonths(months)));

    public ZarnTime AddDays(int days) => this + TimeSpan.FromDays(days);

    public ZarnTime AddHours(int hours) => this + TimeSpan.FromHours(hours);

    public ZarnTime AddTimeSpan(TimeSpan span) => this + span;

    public int CompareTo(ZarnTime other) => Timestamp.CompareTo(other.Timestamp);

    /// <summary>The date and time in UTC, written as the player is used to.</summary>
    public override string ToString() => ToString(null, null);

    public string ToString(IFormatProvider? provider) => ToString(null, provider);

    public string ToString(string? format) => ToString(format, null);

    public string ToString(string? format, IFormatProvider? formatProvider) =>
        utc.ToString(format, formatProvider ?? CultureInfo.CurrentCulture);
}
