using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.conversations.tournaments;
using vantrel.server.matches;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.tournaments.live;

/// <summary>
/// Has those who play at the same time meet, part after part, until it is known who is the best. The computer plays for the seats that nobody has
/// taken. Only the database knows how a round stands, and is asked each time. So it goes on after the server's end, and two servers that share
/// the data begin each part once.
/// </summary>
internal sealed class LiveRounds
{
    /// <summary>How often it is looked whether something is due.</summary>
    private static readonly TimeSpan nap = TimeSpan.FromMilliseconds(100);

    private static readonly TimeSpan untilNextTry = TimeSpan.FromSeconds(5);

    private readonly Database database;
    private readonly LocalServer server;

    /// <summary>The tournaments for whose rounds this server waits.</summary>
    private readonly ConcurrentDictionary<Guid, bool> expected = [];

    /// <summary>The rounds that it leads.</summary>
    private readonly ConcurrentDictionary<Guid, bool> led = [];

    private readonly RoundCalls calls;
    private readonly RoundPeople people;
    private readonly RoundResults results;
    private readonly RoundEntrants entrants;

    public LiveRounds(Database database, LocalServer server)
    {
        (this.database, this.server, calls, people) = (database, server, new RoundCalls(server), new RoundPeople(server));
        (Kept, var seating) = (new KeptRounds(database), new Seating(server));
        Onlookers = new Onlookers(Kept, seating, database, server);
        results = new RoundResults(Kept, people, Onlookers, database, server);
        entrants = new RoundEntrants(Kept, seating, database, server);
    }

    public KeptRounds Kept { get; }

    public Onlookers Onlookers { get; }

    private long now => server.Time.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Goes on with the rounds that the server's end has interrupted.</summary>
    public void GoOn()
    {
        foreach (var kept in Kept.Open)
        {
            // Older servers didn't note when it has to be over, or gave it less time.
            if (server.Tournaments.FindLater(kept.Tournament)?.Disappears.ToUnixTimeMilliseconds() is { } end && kept.Disappears < end)
            {
                attempt(() => Kept.Keep(kept with { Disappears = end }));
            }
        }

        // At once, or whoever comes back would find themselves in a match that is over.
        leadAll(Kept.Open);

        foreach (var held in server.Tournaments.WithPlayers().Where(static held => held.Of.Live is not null))
        {
            Expect(held);
        }
    }

    /// <summary>Ends those that can't be played to the end any more, so that it is known who was how good.</summary>
    public void FinishLate()
    {
        foreach (var shard in Kept.Open.Where(isLate))
        {
            attempt(() => results.Finish(shard.ID));
        }
    }

    /// <summary>Begins the live round of a tournament when its time has come, with those who are in it then.</summary>
    public void Expect(HeldTournament held)
    {
        if (expected.TryAdd(held.ID, true))
        {
            _ = Task.Run(async () =>
            {
                // Those who have qualified know a moment before.
                await server.Appointments.WaitFor(held.Of.HasQualifier ? held.End : held.LiveStart, server.Stopping);

                // Nobody else would begin it.
                while (!server.Stopping.IsCancellationRequested && !attempt(() => begin(held)))
                {
                    await Task.Delay(untilNextTry, server.Time, server.Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
                }
            });
        }
    }

    /// <summary>Has the first part of a round begin at a moment, which nobody knew before.</summary>
    /// <param name="moment">In milliseconds since 1970.</param>
    public void BeginAt(Guid shard, long moment)
    {
        if (Kept.Find(shard) is { IsOver: false })
        {
            Onlookers.Show(Kept.Change(shard, one => one with { NextPart = moment }));
        }
    }

    /// <inheritdoc cref="RoundResults.Count"/>
    public bool Count(Account player, Guid game, Guid? winner, bool isMissed = false) => results.Count(player, game, winner, isMissed);

    /// <inheritdoc cref="RoundResults.Leave"/>
    public void Leave(Account account, TournamentRun run) => results.Leave(account, run);

    /// <inheritdoc cref="RoundEntrants.Replace"/>
    public void Replace(HeldTournament held) => entrants.Replace(held);

    /// <summary>
    /// Whether people still have to come to a match. One that was interrupted goes on by itself, and another server that shares the data may have
    /// begun it.
    /// </summary>
    public bool IsAwaited(Guid shard, Guid game) =>
        Kept.Find(shard) is { } round && round.Open.FirstOrDefault(match => match.GameID == game) is { } match && !people.HaveBegun(round, match);

    private bool attempt(Action deed)
    {
        try
        {
            deed();
            return true;
        }
        catch (Exception) when (server.Stopping.IsCancellationRequested)
        {
            // It goes on when the server is back.
        }
        catch (Exception fault)
        {
            server.Journal.Complain("the server", $"can't go on with a live round: {fault}");
        }

        return false;
    }

    private void begin(HeldTournament held)
    {
        entrants.Seat(held);
        leadAll(Kept.Open.Where(shard => shard.Tournament == held.ID));
    }

    private void leadAll(IEnumerable<Shard> shards)
    {
        foreach (var shard in shards.Where(shard => led.TryAdd(shard.ID, true)))
        {
            _ = lead(shard.ID);
        }
    }

    private async Task lead(Guid id)
    {
        var (called, warned) = (new HashSet<Guid>(), new HashSet<(Guid, int)>());

        while (!server.Stopping.IsCancellationRequested)
        {
            var isOver = false;
            var pause = attempt(() => isOver = !advance(id, called, warned)) ? nap : untilNextTry;

            if (isOver)
            {
                // Nobody waits for what their rank brings, or for matches that aren't played any more.
                attempt(server.Tournaments.Prizes.Settle);
                return;
            }

            await Task.Delay(pause, server.Time, server.Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            await server.Registry.WaitForPlayer(server.Stopping);
        }
    }

    /// <summary>Does what is due.</summary>
    /// <param name="id">The round.</param>
    /// <param name="called">The matches to which this server has called people.</param>
    /// <param name="warned">The matches whose players know that they end soon, and in how many seconds.</param>
    /// <returns>Whether the round isn't over yet.</returns>
    private bool advance(Guid id, HashSet<Guid> called, HashSet<(Guid Match, int Seconds)> warned)
    {
        if (Kept.Find(id) is not { IsOver: false } shard)
        {
            return false;
        }

        if (isLate(shard))
        {
            results.Finish(id);
            return true;
        }

        if (isPartDue(shard))
        {
            beginPart(id);
            shard = Kept.Find(id)!;
        }

        foreach (var match in shard.Open)
        {
            if (match.Due <= now)
            {
                results.End(shard, match);
            }
            else if (shard.IsForPeople(match) && !called.Contains(match.GameID))
            {
                if (IsAwaited(id, match.GameID) && people.In(shard, match).ToArray() is { Length: > 0 } players)
                {
                    calls.Make(Kept.Change(id, one => one.CallLate(match.GameID, now)), match, players);
                }

                // Not before: what the disk has refused is tried again.
                called.Add(match.GameID);
            }
            else if (Array.FindLast(LiveRules.Warnings, seconds => match.Due - now <= 1000L * seconds) is > 0 and var left
                && shard.IsForPeople(match) && warned.Add((match.GameID, left)))
            {
                var played = people.PlayedOf(shard, match);
                played?.Post(() => played.Table.Say(LocalizableText.With("tournaments.live.ending", "[seconds]", left)));
            }
        }

        return true;
    }

    private bool isPartDue(Shard shard) => !shard.IsOver && !shard.Open.Any() && now >= shard.NextPart;

    private bool isLate(Shard shard) => !shard.IsInTime(now) && shard.Open.All(match => people.PlayedOf(shard, match) is null);

    private void beginPart(Guid id) => database.Together(() =>
    {
        if (Kept.Find(id) is not { } before || !isPartDue(before))
        {
            return;
        }

        var dice = new Dice((ulong)server.Chance.NextInt64());
        var shard = Kept.Change(id, shard => shard.BeginPart(now, ref dice));

        foreach (var match in shard.Matches.Where(match => match.Part == shard.Part))
        {
            foreach (var (account, run) in people.In(shard, match))
            {
                server.Registry.Tell(account, new TournamentV2SubRoundStarted(shard.Tournament, server.Tournaments.RoundOf(shard), id, shard.Part, run.ID));
            }

            if (match.Other is null)
            {
                results.Note(shard, match);
                var round = TournamentV2RoundData.LiveOf(server.Tournaments.FindLater(shard.Tournament)!);

                foreach (var (account, run) in people.In(shard, match))
                {
                    server.Registry.Tell(
                        account, new TournamentV2RoundStartedWithBye(shard.Tournament, round, server.Tournaments.PlayerOf(account, run)));
                }
            }
        }

        Onlookers.Show(shard);
    });
}
