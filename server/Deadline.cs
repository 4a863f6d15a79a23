namespace vantrel.server;

/// <summary>
/// When it is too late for a player. What they press while they see some time left counts, even if it comes later: on a slow line, or because their
/// machine has stood still.
/// </summary>
internal sealed class Deadline(LocalServerSettings settings, DateTimeOffset end)
{
    /// <summary>Busy machines are as late as that, too.</summary>
    private static readonly TimeSpan shortHalt = TimeSpan.FromSeconds(1);

    /// <summary>When their time is up, as they see it.</summary>
    public DateTimeOffset EndsAt { get; private set; } = end;

    /// <summary>Until when they are waited for. It may be later once that has come, so ask whether it <see cref="HasPassed"/>.</summary>
    public DateTimeOffset WaitsUntil => EndsAt + settings.LongestWay;

    /// <summary>Whether it is too late now. Whoever asks first after the machine has stood still puts it off.</summary>
    public bool HasPassed()
    {
        var now = settings.Time.GetUtcNow();

        // The game in which the server runs has stood still with it, and what its player has pressed in time is still on its way.
        if (settings.IsPlayersOwn && now > WaitsUntil + shortHalt)
        {
            EndsAt = now;
        }

        return now >= WaitsUntil;
    }
}
