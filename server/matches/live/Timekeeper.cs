using vantrel.server.matches.decisions;
using vantrel.server.sessions;

namespace vantrel.server.matches.live;

/// <summary>
/// Sees to it that nobody is waited for without end. Whoever thinks for too long has it decided for them; whoever does so again and again, or
/// stays away, loses.
/// </summary>
/// <param name="sessions">Of the players. Those who have yet to come have all of their time left until then.</param>
internal sealed class Timekeeper(LocalServer server, Table table, IReadOnlyList<Seat?> seats, IReadOnlyList<Session?> sessions, Absences absences)
{
    /// <summary>With so many on end a player loses.</summary>
    public const int TurnsWithoutAnswer = 3;

    private readonly HashSet<(Match Game, int Round)>[] turnsWithoutAnswer = [[], []];

    /// <summary>Until when all waits that was due as the machine stood still.</summary>
    private DateTimeOffset patience;

    /// <summary>When time is up for somebody, unless something happens before; null if nobody is waited for.</summary>
    public DateTimeOffset? Next => due < patience ? patience : due;

    private DateTimeOffset? due =>
        Enumerable.Range(0, 2).SelectMany(seat => new[] { endOfTimeOf(seat), absences.EndOfPatience(seat) }).Append(table.Between?.WaitsUntil).Min();

    /// <summary>The player has decided something themselves.</summary>
    public void NoteAnswer(int seat) => turnsWithoutAnswer[seat].Clear();

    /// <summary>To be called after each wait. What has become due while the machine stood still waits once for what is on its way.</summary>
    public void NoteHalt()
    {
        if (due is { } missed && missed > patience && server.HasStoodStill(missed))
        {
            patience = server.Time.GetUtcNow() + server.Settings.LongestWay;
        }
    }

    /// <summary>Goes on for a player whose time is up.</summary>
    /// <returns>Whether there was any.</returns>
    public bool Enforce()
    {
        var now = server.Time.GetUtcNow();

        if (now < patience)
        {
            return false;
        }

        for (var seat = 0; seat < 2; seat++)
        {
            if (absences.EndOfPatience(seat) <= now)
            {
                table.ResignMatch(seat);
                return true;
            }

            if (endOfTimeOf(seat) <= now && table.Match.DecisionOf(seat) is { } decision)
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

    private DateTimeOffset? endOfTimeOf(int seat) => sessions[seat] is null || table.Match.DecisionOf(seat) is null ? null : seats[seat]?.Clock?.WaitsUntil;
}
