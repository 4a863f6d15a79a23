using vantrel.server.conversations.tournaments;
using vantrel.server.sessions;

namespace vantrel.server.tournaments;

/// <summary>Does what is due when tournaments end and begin anew.</summary>
internal sealed class TournamentClock(LocalServer server)
{
    /// <summary>The machine may have slept meanwhile, or its clock was set: what has become due then doesn't wait for long.</summary>
    private static readonly TimeSpan longestNap = TimeSpan.FromSeconds(10);

    private DateTimeOffset now => server.Time.GetUtcNow();

    /// <summary>Has all clients ask anew.</summary>
    /// <param name="changed">Whoever looks at one of these is told; null for all.</param>
    public void TellOfChange(Guid[]? changed = null)
    {
        var message = new InvalidateTournamentV2Status(changed ?? [.. server.Tournaments.Held.Select(static one => one.ID)]);

        foreach (var session in server.Registry.Open.Where(static session => session.Stage == Stage.SignedIn))
        {
            session.Send(message);
        }
    }

    /// <summary>Does what is due when tournaments end and begin anew, for as long as the server runs.</summary>
    public async Task Follow()
    {
        var (begun, table) = (null as Guid[], null as TournamentTable);
        var lastLook = now;

        while (!server.Stopping.IsCancellationRequested)
        {
            var next = longestNap;

            try
            {
                server.Tournaments.Prizes.Settle();
                var held = server.Tournaments.Held.Select(static one => one.ID).ToArray();

                // What the content changes clients ask for by themselves, once they have the texts for it.
                if (begun is not null && table == server.Content.Get<TournamentTable>() && !held.SequenceEqual(begun))
                {
                    TellOfChange([.. held.Except(begun)]);
                }

                (begun, table) = (held, server.Content.Get<TournamentTable>());

                var look = now;
                tellOfPacks(lastLook, look);
                lastLook = look;
                next = server.Tournaments.Known.SelectMany(momentsOf).Where(moment => moment > look).Select(moment => moment - look).Append(longestNap).Min();
            }
            catch (IOException full)
            {
                server.Journal.Note("the server", $"can't end tournaments now: {full.Message}");
            }
            catch (Exception fault) when (!server.Stopping.IsCancellationRequested)
            {
                server.Journal.Complain("the server", $"can't end tournaments: {fault}");
            }

            await Task.Delay(next < longestNap ? next + TimeSpan.FromMilliseconds(100) : longestNap, server.Time, server.Stopping)
                .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            await server.Registry.WaitForPlayer(server.Stopping);
        }
    }

    /// <summary>When something of a tournament is due.</summary>
    private static IEnumerable<DateTimeOffset> momentsOf(HeldTournament held) =>
        [held.LastStart, held.End, held.Over, held.Disappears, .. held.Of.League?.IntervalsOf(held).Select(static interval => interval.Start) ?? []];

    /// <summary>Tells those who are here of the packs and upgrades that leagues have for them since a moment.</summary>
    private void tellOfPacks(DateTimeOffset since, DateTimeOffset until)
    {
        foreach (var (held, interval) in server.Tournaments.Held
            .Where(static one => !one.Of.IsOlder)
            .SelectMany(static one => one.Of.League?.IntervalsOf(one).Select(interval => (one, interval)) ?? [])
            .Where(one => one.interval.Start > since && one.interval.Start <= until))
        {
            foreach (var session in server.Registry.Open.Where(static session => session.Stage == Stage.SignedIn))
            {
                foreach (var run in TournamentRuns.Of(session.Account!)
                    .Where(run => run.IsActive && run.Tournament == held.ID && !run.Intervals.Contains(interval.ID)))
                {
                    session.Send(interval.Upgrades.Length > 0
                        ? TournamentV2SelectionPending.Of(run, held, interval)
                        : new TournamentV2LeagueIntervalClaim(LeagueIntervalClaim.Of(run, held, interval)));
                }
            }
        }
    }
}
