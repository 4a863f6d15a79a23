using vantrel.server.matches.decisions;
using vantrel.server.sessions;

namespace vantrel.server.matches.live;

/// <summary>
/// Sees to it that nobody is waited for without end. Whoever thinks for too long has it decided for them; whoever does so again and again, or
/// stays away, loses.
/// </summary>
/// <param name="sessions">Of the players. Those who have yet to come have all of their time left until then.</param>
internal sealed class Timekeeper(Table table, IReadOnlyList<Seat?> seats, IReadOnlyList<Session?> sessions, Absences absences)
{
    /// <summary>With so many on end a player loses.</summary>
    public const int TurnsWithoutAnswer = 3;

    private readonly HashSet<(Match Game, int Round)>[] turnsWithoutAnswer = [[], []];

    /// <summary>When time is up for somebody, unless something happens before; null if nobody is waited for.</summary>
    public DateTimeOffset? Next => Enumerable.Range(0, 2).SelectMany(seat => new[] { endOfTimeOf(seat), absences.EndOfPatience(seat) })
        .Append(table.Between?.Deadline).Min(static deadline => deadline?.WaitsUntil);

    /// <summary>The player has decided something themselves.</summary>
    public void NoteAnswer(int seat) => turnsWithoutAnswer[seat].Clear();

    /// <summary>Goes on for a player whose time is up.</summary>
    /// <returns>Whether there was any.</returns>
    public bool Enforce()
    {
        for (var seat = 0; seat < 2; seat++)
        {
            if (absences.EndOfPatience(seat)?.HasPassed() == true)
            {
                table.ResignMatch(seat);
                return true;
            }

            if (endOfTimeOf(seat)?.HasPassed() == true && table.Match.DecisionOf(seat) is { } decision)
            {
                decideFor(seat, decision);
                return true;
            }
        }

        return false;
    }

    private void decideFor(int seat, Decision decision)
    {
        if (decision.Question == Question.Main)
        {
            turnsWithoutAnswer[seat].Add((table.Match, table.Match.Round));
        }

        if (turnsWithoutAnswer[seat].Count == TurnsWithoutAnswer)
        {
            table.ResignMatch(seat);
        }
        else
        {
            table.DecideFor(seat, decision);
        }
    }

    private Deadline? endOfTimeOf(int seat) => sessions[seat] is null || table.Match.DecisionOf(seat) is null ? null : seats[seat]?.Clock?.Deadline;
}
