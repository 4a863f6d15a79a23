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

    /// <summary>Of the player, while they think.</summary>
    public Deadline? Deadline { get; private set; }

    public SerializableTimer Start(Match match, Decision decision)
    {
        if (turn != (match, match.Round))
        {
            (turn, leftOfTurn) = ((match, match.Round), settings.TurnTime);
        }

        // Whom they attack is a part of the attack, to which players can go back as often as they like.
        isTurn = decision.Question is Question.Main or Question.AttackTarget;
        since = settings.Time.GetUtcNow();
        Deadline = new Deadline(settings, since + (isTurn ? leftOfTurn : settings.AnswerTime));
        return Shown;
    }

    public SetRate Stop()
    {
        var now = settings.Time.GetUtcNow();

        // Below zero once time is up: nobody is waited for again and again.
        leftOfTurn = isTurn && Deadline is { } deadline ? deadline.EndsAt - now : leftOfTurn;
        Deadline = null;
        return new SetRate(id, 0, now.ToUnixTimeMilliseconds());
    }

    public SerializableTimer Shown => new(
        id, Deadline is null ? 0 : -1000, (long)Math.Max(0, ((Deadline?.EndsAt ?? since) - since).TotalMilliseconds), since.ToUnixTimeMilliseconds(), warnings);
}
