using vantrel.server.matches.decisions;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.live;

/// <summary>A player's clock: so long for their whole turn, where it rests while the other decides, and so long for each other answer.</summary>
internal sealed class Clock(Guid id, LocalServerSettings settings)
{
    // Players see the clock, and hear it, once there is so little left.
    private static readonly TimerEvent[] warnings = [new(20_000, "TimerVisualized"), new(10_000, "TimerStarted")];

    private TimeSpan leftOfTurn;
    private (Match? Match, int Round) turn;
    private bool isTurn;
    private DateTimeOffset since;

    /// <summary>When the player's time is up, as they see it, while they think.</summary>
    public DateTimeOffset? EndsAt { get; private set; }

    /// <summary>Until when they are waited for then.</summary>
    public DateTimeOffset? WaitsUntil { get; private set; }

    public SerializableTimer Start(Match match, Decision decision)
    {
        if (turn != (match, match.Round))
        {
            (turn, leftOfTurn) = ((match, match.Round), settings.TurnTime);
        }

        // Whom they attack is a part of the attack, to which players can go back as often as they like.
        isTurn = decision.Question is Question.Main or Question.AttackTarget;
        since = settings.Time.GetUtcNow();
        var left = isTurn ? leftOfTurn : settings.AnswerTime;
        EndsAt = since + (left > TimeSpan.Zero ? left : TimeSpan.Zero);
        WaitsUntil = since + left + settings.LongestWay;
        return Shown;
    }

    public SetRate Stop()
    {
        // Below zero once time is up: nobody is waited for again and again.
        if (isTurn && WaitsUntil is { } end)
        {
            leftOfTurn = end - settings.LongestWay - settings.Time.GetUtcNow();
        }

        (EndsAt, WaitsUntil) = (null, null);
        return new SetRate(id, 0, settings.Time.GetUtcNow().ToUnixTimeMilliseconds());
    }

    public SerializableTimer Shown => new(
        id, EndsAt is null ? 0 : -1000, (long)((EndsAt ?? since) - since).TotalMilliseconds, since.ToUnixTimeMilliseconds(), warnings);
}
