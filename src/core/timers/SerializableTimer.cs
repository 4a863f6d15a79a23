using System.Globalization;
using System.Text;

namespace vrk.core.timers;

/// <summary>A clock as the server describes it.</summary>
public sealed class SerializableTimer
{
    [JsonName("id")]
    public TimerID ID { get; init; } = new(Guid.Empty);

    /// <summary>By how many milliseconds the clock changes in a second: negative for a countdown, 0 while it stands.</summary>
    [JsonName("changeRate")]
    public long ChangeRate { get; init; }

    /// <summary>What the clock showed at <see cref="LastModified"/>, in milliseconds.</summary>
    [JsonName("initialDuration")]
    public long InitialDuration { get; init; }

    [JsonName("lastModified")]
    public ZarnTime LastModified { get; init; }

    [JsonName("events")]
    public SerializableTimerEvent[]? Events { get; init; }

    public override string ToString()
    {
        var invariant = CultureInfo.InvariantCulture;
        var text = new StringBuilder();
        text.Append(invariant, $"ID: {ID}\nInitialDuration: {InitialDuration}\nLastModified: {LastModified.ToString(invariant)}\n");
        text.Append(invariant, $"ChangeRate: {ChangeRate}\nEvents: {Events?.Length.ToString(invariant) ?? "null"}");

        foreach (var planned in Events ?? [])
        {
            text.Append(invariant, $"\n  {planned.name}: {planned.remainingTime}");
        }

        return text.ToString();
    }
}
