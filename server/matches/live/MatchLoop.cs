using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.live;

/// <summary>
/// Plays a match to its end: does what its inbox has, one thing after the other, has the computer decide, minds the clocks, and sends what all that has to
/// tell.
/// </summary>
internal sealed class MatchLoop(
    LocalServer server,
    Table table,
    IReadOnlyList<Seat?> seats,
    Inbox inbox,
    Outbox outbox,
    Absences absences,
    Timekeeper timekeeper,
    ComputerSeats computer,
    Watchers watchers)
{
    /// <summary>How often in a row the match can fail by itself before it is given up.</summary>
    private const int mostFaults = 3;

    private readonly KeptMatch kept = new(server, table);
    private readonly Consequences consequences = new(server, table, seats);
    private int faults;
    private volatile bool isAtRest;

    /// <inheritdoc cref="LiveMatch.IsOver"/>
    public bool IsOver { get; private set; }

    /// <inheritdoc cref="KeptMatch.IsElsewhere"/>
    public bool IsElsewhere => kept.IsElsewhere;

    /// <summary>Whether everybody waits.</summary>
    public bool IsAtRest => isAtRest;

    /// <summary>Until it is over.</summary>
    public async Task Play()
    {
        try
        {
            table.Begin();
            tellOfAbsent();

            // Before its end, which counts only here then. Also one that was over when it was written down, or it would be found again and again.
            while (keep() && !finish() && keep())
            {
                send();

                if (!goOn())
                {
                    await wait();
                }
            }
        }
        catch (Exception) when (server.Stopping.IsCancellationRequested)
        {
            // Nothing can be written down any more, whatever the computer was still thinking about.
        }
        catch (Exception fault)
        {
            server.Journal.Complain("a match", $"the server failed: {fault}");
            consequences.TellOfFault(outbox.Sessions);
            watchers.TellEnd(null);
        }
        finally
        {
            // First: clients may ask for the next match as soon as they hear the results.
            IsOver = true;
            send();

            // Otherwise it goes on when the server is back.
            if (!server.Stopping.IsCancellationRequested)
            {
                inbox.Close();
            }

            isAtRest = true;
        }
    }

    /// <summary>Matches that are set begin whoever is there. Those who are hear for whom they wait.</summary>
    private void tellOfAbsent()
    {
        foreach (var (seat, session) in outbox.Sessions.Index())
        {
            if (session is { HasLine: false })
            {
                absences.Miss(seat, server.Settings.ReconnectDuration);
            }
            else if (session is not null)
            {
                absences.Tell(seat);
            }
        }
    }

    /// <summary>Does the next thing that there is to do. What fails halfway is undone, and costs only the client its session that wanted it.</summary>
    /// <returns>False if everybody waits.</returns>
    private bool goOn()
    {
        var (match, latest, series) = (table.Match, table.Match.Latest, table.Game.Series);
        var letter = null as Letter;

        try
        {
            // Whoever never falls silent wins no time by that.
            if (timekeeper.Enforce())
            {
                return true;
            }

            // Nobody waits for the computer to be heard.
            letter = inbox.Take();
            letter?.Deed();
            var hasDone = letter is not null || computer.Decide(byChance: faults > 0);
            faults = letter is null ? 0 : faults;
            return hasDone;
        }
        catch (Exception fault) when (!server.Stopping.IsCancellationRequested && (letter?.From is not null || ++faults < mostFaults))
        {
            server.Journal.Complain(letter?.From?.Who ?? "a match", $"the server failed: {fault}");
            outbox.Clear();
            table.GoBackTo(match.RecordUpTo(latest), series);
            letter?.From?.End("The server failed.");
            return true;
        }
    }

    /// <summary>Nobody misses a match that the computer plays by itself.</summary>
    /// <returns>False if it goes on at another server. Nothing follows from it here.</returns>
    private bool keep() => computer.IsShow || kept.Write();

    /// <param name="onceLost">Done for the seat of each player who never hears it.</param>
    private void send(Action<int>? onceLost = null)
    {
        outbox.Send(onceLost);
        watchers.Flush();
    }

    /// <summary>A player hasn't seen the end, and reads of it once they are back.</summary>
    private void tellLater(int seat, MatchEnded result)
    {
        // Whoever has signed in before it was over is on their way here, and asks.
        if (server.Accounts.Find(table.Game.Players[seat].AccountID) is { } account && (IsOver || server.Registry.Of(account) is null or { IsOver: true }))
        {
            server.Notices.Send(account, new NonPlaymatSystemMessage(
                result.Winner is not { } winner ? "match.away.draw" : winner == seat ? "match.away.won" : "match.away.lost"));
        }
    }

    private async Task wait()
    {
        var now = server.Time.GetUtcNow();
        var next = new[] { timekeeper.Next, computer.NextMove }.Min();
        using var alarm = next is { } end
            ? new CancellationTokenSource(end > now ? end - now : TimeSpan.Zero, server.Time)
            : new CancellationTokenSource();
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(alarm.Token, server.Stopping);

        try
        {
            isAtRest = true;
            await inbox.Wait(stop.Token);
        }
        catch (OperationCanceledException) when (!server.Stopping.IsCancellationRequested)
        {
            // A clock has run out.
        }
        finally
        {
            isAtRest = false;
        }
    }

    private bool finish()
    {
        if (table.Match.Result is not { } result)
        {
            return false;
        }

        if (!table.Game.Series.IsOver)
        {
            if (table.Between is not { } between)
            {
                server.Journal.Talk("a match", $"goes on with its next game. {table.HowToSeeIt}");
                table.BeginSidedecking();
            }
            else if (between.IsOver)
            {
                table.BeginNext();
            }

            return false;
        }

        server.Journal.Talk("a match", $"is over. {table.HowToSeeIt}");

        watchers.TellEnd(result);

        // Nothing follows for anybody.
        if (computer.IsShow)
        {
            return true;
        }

        server.Matches.NoteEnd(table.Game, result);

        // Everybody hears how it ended before they hear what they get for it.
        send(seat => tellLater(seat, result));

        consequences.Follow(result, () => IsOver = true);
        return true;
    }
}
