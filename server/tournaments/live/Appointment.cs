using vantrel.server.accounts;

namespace vantrel.server.tournaments.live;

/// <summary>A match for which the server has set a time. It begins sooner if all people in it are ready.</summary>
/// <param name="GameID">Known before it begins.</param>
/// <param name="Time">When it begins at the latest.</param>
/// <param name="People">One or two, by their seats.</param>
internal sealed record Appointment(Guid GameID, DateTimeOffset Time, IReadOnlyList<Invited> People)
{
    private int isSettled;

    /// <summary>Whether it still has to begin, once its time has come.</summary>
    public Func<bool> IsAwaited { get; init; } = static () => true;

    /// <summary>Begins it, whoever is there.</summary>
    public required Action<Appointment> Begin { get; init; }

    /// <summary>Either it begins or it is called off. Nobody may hear that there is no match, and then find themselves in it.</summary>
    /// <returns>Whether that was still open.</returns>
    public bool TrySettle() => Interlocked.Exchange(ref isSettled, 1) == 0;
}

/// <summary>Somebody who is expected for a match.</summary>
internal sealed record Invited(Account Account)
{
    /// <summary>Waits for the player until they have answered it.</summary>
    public required object Call { get; init; }

    /// <summary>What they hear if it begins without them.</summary>
    public required object ForcedStart { get; init; }

    public bool IsReady { get; set; }
}
