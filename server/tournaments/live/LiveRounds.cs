using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.conversations.tournaments;
using vantrel.server.matches;
using vantrel.server.matches.live;
using vantrel.server.storage;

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

    public LiveRounds(Database database, LocalServer server)
    {
        (this.database, this.server, calls, Kept) = (database, server, new RoundCalls(server), new KeptRounds(database));
        Onlookers = new Onlookers(Kept, server);
    }

    public KeptRounds Kept { get; }

    public Onlookers Onlookers { get; }

    private long now => server.Time.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Goes on with the rounds that the server's end has interrupted.</summary>
    public void GoOn()
    {
        foreach (var kept in Kept.Open)
        {
            // Older servers didn't note when it has to be over.
            if (kept.Disappears == 0 && heldOf(kept) is { } cup)
            {
                attempt(() => Kept.Keep(kept with { Disappears = cup.Disappears.ToUnixTimeMilliseconds() }));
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
            attempt(() => finish(shard.ID));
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

    /// <summary>
    /// Those who had qualified for a round didn't have the server on when it was held. The others have met without them, so nobody is among the best
    /// who hasn't played for it.
    /// </summary>
    public void HoldWithoutPeople(HeldTournament held) => database.Together(() =>
    {
        if (Kept.HasBegun(held.ID))
        {
            return;
        }

        var dice = diceOf(held);

        foreach (var group in server.Tournaments.Seat(held, [.. server.Tournaments.EnteredIn(held)], ref dice))
        {
            Kept.Keep(new Shard(Guid.NewGuid(), held.ID, held.Of.Live!, group).Finish(now, ref dice));
        }
    });

    /// <summary>Has the first part of a round begin at a moment, which nobody knew before.</summary>
    /// <param name="moment">In milliseconds since 1970.</param>
    public void BeginAt(Guid shard, long moment)
    {
        if (Kept.Find(shard) is { IsOver: false })
        {
            show(change(shard, one => one with { NextPart = moment }));
        }
    }

    /// <summary>
    /// Whether people still have to come to a match. One that was interrupted goes on by itself, and another server that shares the data may have
    /// begun it.
    /// </summary>
    public bool IsAwaited(Guid shard, Guid game) =>
        Kept.Find(shard) is { } round && round.Open.FirstOrDefault(match => match.GameID == game) is { } match && !isKept(round, match);

    /// <summary>A match of people has ended.</summary>
    /// <param name="player">Anybody who has played in it.</param>
    /// <param name="game">The match.</param>
    /// <param name="winner">Their account; null if nobody has won.</param>
    /// <returns>Whether it belongs to a live round.</returns>
    public bool Count(Account player, Guid game, Guid? winner)
    {
        foreach (var shard in TournamentRuns.Of(player).Select(static run => run.Shard).OfType<Guid>().Select(Kept.Find).OfType<Shard>())
        {
            if (shard.Matches.FirstOrDefault(match => match.GameID == game) is { } match)
            {
                decide(shard.ID, game, winner is { } known ? (shard.Players[match.One].AccountID == known ? match.One : match.Other!.Value) : match.Favorite);
                return true;
            }
        }

        return false;
    }

    /// <summary>A player has given up their run. Whoever they play, or would have played, has won.</summary>
    public void Leave(Account account, TournamentRun run)
    {
        if (run.Shard is null && server.Tournaments.Find(run.Tournament) is { Of.Live: not null } held)
        {
            database.OnceStored(() => Onlookers.ShowEntries(held));
        }

        if (run.Shard is not { } id || Kept.Find(id) is not { IsOver: false })
        {
            return;
        }

        var shard = change(
            id, shard => shard with { Players = [.. shard.Players.Select(player => player.Run == run.ID ? player with { IsGone = true } : player)] });
        var own = shard.Players.Index().First(player => player.Item.Run == run.ID).Index;

        if (shard.Open.FirstOrDefault(match => match.Has(own)) is not { Other: { } other } match)
        {
            return;
        }

        if (server.Matches.Of(account) is var (played, seat) && played.Game.ID == match.GameID)
        {
            resign(played, seat);
        }
        else
        {
            dismiss(shard, match);
            decide(id, match.GameID, match.One == own ? other : match.One);
        }
    }

    private static IEnumerable<Seated> seatedIn(Shard shard, LiveRoundMatch match) =>
        ((int?[])[match.One, match.Other]).OfType<int>().Select(place => shard.Players[place]);

    private static Dice diceOf(HeldTournament held) => new(BitConverter.ToUInt64(held.ID.ToByteArray()));

    private static void resign(LiveMatch match, int seat) => match.Post(() =>
    {
        if (match.Table.Match.Result is null)
        {
            match.Table.ResignMatch(seat);
        }
    });

    private HeldTournament? heldOf(Shard shard) => server.Tournaments.FindLater(shard.Tournament);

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
        var rules = held.Of.Live!;
        var dice = diceOf(held);
        database.Together(() =>
        {
            // A server that starts again expects all rounds in which somebody still plays, and so does another one that shares the data.
            if (Kept.HasBegun(held.ID))
            {
                database.OnceStored(() => leadAll(Kept.Open.Where(shard => shard.Tournament == held.ID)));
                return;
            }

            if (now > held.LatestLiveStart.ToUnixTimeMilliseconds())
            {
                return;
            }

            var people = server.Tournaments.EnteredIn(held).ToList();

            foreach (var group in server.Tournaments.Seat(held, people, ref dice))
            {
                // Those who pick their cards first begin when they have.
                var isDraft = held.Of.Decks == DeckSource.Drafted;
                var shard = new Shard(Guid.NewGuid(), held.ID, rules, group)
                {
                    NextPart = isDraft ? long.MaxValue : held.LiveStart.ToUnixTimeMilliseconds(),
                    Disappears = held.Disappears.ToUnixTimeMilliseconds(),
                    IsQuick = held.IsOwn,
                };
                Kept.Keep(shard);
                var players = people.Where(one => group.Any(seat => seat.Run == one.Run.ID))
                    .Select(one => (one.Account, Run: one.Run with { Shard = shard.ID }))
                    .ToArray();

                foreach (var (account, run) in players)
                {
                    if (held.Of.HasQualifier)
                    {
                        server.Notices.Send(account, new TournamentV2NewRoundPromotion(
                            held.ID, run.ID, held.LiveRoundID, held.LiveStart.ToUnixTimeMilliseconds(),
                            group.Index().First(seat => seat.Item.Run == run.ID).Index + 1,
                            [.. group.Select((_, player) => TournamentV2MatchPlayer.Of(shard, player))]));
                    }

                    server.Tournaments.BeginLive(account, run, held);
                }

                if (isDraft)
                {
                    server.TournamentDrafts.Begin(held, players, shard.ID);
                }

                database.OnceStored(() => leadAll([shard]));
            }

            // The others have been good, but not good enough.
            foreach (var (account, run) in server.Tournaments.EnteredIn(held).ToArray())
            {
                server.Tournaments.End(account, run, held);
            }

            if (held.Of.HasQualifier)
            {
                database.OnceStored(() => new TournamentClock(server).TellOfChange([]));
            }
        });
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
        var called = new HashSet<Guid>();

        while (!server.Stopping.IsCancellationRequested)
        {
            var isOver = false;
            var pause = attempt(() => isOver = !advance(id, called)) ? nap : untilNextTry;

            if (isOver)
            {
                // Nobody waits for what their rank brings, or for matches that aren't played any more.
                attempt(server.Tournaments.Prizes.Settle);
                return;
            }

            await Task.Delay(pause, server.Time, server.Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>Does what is due.</summary>
    /// <param name="id">The round.</param>
    /// <param name="called">The matches to which this server has called people.</param>
    /// <returns>Whether the round isn't over yet.</returns>
    private bool advance(Guid id, HashSet<Guid> called)
    {
        if (Kept.Find(id) is not { IsOver: false } shard)
        {
            return false;
        }

        if (isLate(shard))
        {
            finish(id);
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
                end(shard, match);
            }
            else if (shard.IsForPeople(match) && !called.Contains(match.GameID))
            {
                if (IsAwaited(id, match.GameID) && peopleOf(shard, match).ToArray() is { Length: > 0 } people)
                {
                    calls.Make(change(id, one => one.CallLate(match.GameID, now)), match, people);
                }

                // Not before: what the disk has refused is tried again.
                called.Add(match.GameID);
            }
        }

        return true;
    }

    /// <summary>The time for a match is over.</summary>
    private void end(Shard shard, LiveRoundMatch match)
    {
        if (playedOf(shard, match) is not { } played)
        {
            dismiss(shard, match);
            decide(shard.ID, match.GameID, shard.WinnerWithoutPlay(match));
            return;
        }

        // The healthier player has won. It is known in the next moment.
        played.Post(() =>
        {
            if (played.Table.Match is { Result: null } game)
            {
                var (one, other) = (game.Players[0].Health, game.Players[1].Health);
                var favorite = played.Game.Players[0].AccountID == shard.Players[match.Favorite].AccountID ? 0 : 1;
                played.Table.ResignMatch(one == other ? 1 - favorite : one > other ? 1 : 0);
            }
        });
    }

    private bool isPartDue(Shard shard) => !shard.IsOver && !shard.Open.Any() && now >= shard.NextPart;

    private bool isLate(Shard shard) => !shard.IsInTime(now) && shard.Open.All(match => playedOf(shard, match) is null);

    /// <summary>There is no time left, as after the machine has slept. People have what they have won until then.</summary>
    private void finish(Guid id) => database.Together(() =>
    {
        if (Kept.Find(id) is not { IsOver: false } before)
        {
            return;
        }

        foreach (var match in before.Open)
        {
            dismiss(before, match);
        }

        var dice = new Dice((ulong)server.Chance.NextInt64());
        var shard = change(id, one => one.Finish(now, ref dice));

        foreach (var (account, run) in shard.Players.Select(runOf).OfType<(Account, TournamentRun)>())
        {
            server.Registry.Tell(account, new TournamentV2PlayerUpdated(shard.Tournament, roundOf(shard), server.Tournaments.PlayerOf(account, run)));
        }

        show(shard);
    });

    /// <summary>Nobody is called to a match any more, or comes back into it after the server's end has interrupted it.</summary>
    private void dismiss(Shard shard, LiveRoundMatch match)
    {
        server.Appointments.Cancel(match.GameID);

        foreach (var account in accountsOf(shard, match))
        {
            if (server.KeptMatches.Find(account) is var (id, game, _) && game.ID == match.GameID)
            {
                server.KeptMatches.Forget(id, static () => { });
            }
        }
    }

    private bool isKept(Shard shard, LiveRoundMatch match) =>
        accountsOf(shard, match).Any(account => server.KeptMatches.Find(account)?.Game.ID == match.GameID);

    private LiveMatch? playedOf(Shard shard, LiveRoundMatch match) =>
        accountsOf(shard, match).Select(server.Matches.Of).FirstOrDefault(one => one?.Match.Game.ID == match.GameID)?.Match;

    private IEnumerable<Account> accountsOf(Shard shard, LiveRoundMatch match) =>
        seatedIn(shard, match).Where(static one => one.Run is not null).Select(one => server.Accounts.Find(one.AccountID)).OfType<Account>();

    private void beginPart(Guid id) => database.Together(() =>
    {
        if (Kept.Find(id) is not { } before || !isPartDue(before))
        {
            return;
        }

        var dice = new Dice((ulong)server.Chance.NextInt64());
        var shard = change(id, shard => shard.BeginPart(now, ref dice));

        foreach (var match in shard.Matches.Where(match => match.Part == shard.Part))
        {
            foreach (var (account, run) in peopleOf(shard, match))
            {
                server.Registry.Tell(account, new TournamentV2SubRoundStarted(shard.Tournament, roundOf(shard), id, shard.Part, run.ID));
            }

            if (match.Other is null)
            {
                note(shard, match);

                foreach (var (account, run) in peopleOf(shard, match))
                {
                    server.Registry.Tell(account, new TournamentV2RoundStartedWithBye(
                        shard.Tournament, TournamentV2RoundData.LiveOf(heldOf(shard)!), server.Tournaments.PlayerOf(account, run)));
                }
            }
        }

        show(shard);
    });

    /// <summary>A match is over. What follows for its players is noted with it.</summary>
    private void decide(Guid id, Guid game, int winner) => database.Together(() =>
    {
        if (Kept.Find(id) is not { } before || before.Open.All(match => match.GameID != game))
        {
            return;
        }

        var shard = change(id, one => one.Decide(game, winner, now));
        note(shard, shard.Matches.First(match => match.GameID == game));

        if (!shard.Open.Any())
        {
            foreach (var (account, _) in shard.Players.Where(static player => player.Run is not null).Select(runOf).OfType<(Account, TournamentRun)>())
            {
                server.Registry.Tell(account, new TournamentV2SubRoundCompleted(shard.Tournament, roundOf(shard), (long)LiveRules.Break.TotalMilliseconds));
            }
        }

        show(shard);
    });

    /// <summary>Enters a match that is over into the runs of its players, and ends those for whom nothing comes any more.</summary>
    private void note(Shard shard, LiveRoundMatch match)
    {
        if (heldOf(shard) is not { } held)
        {
            return;
        }

        foreach (var (account, run) in peopleOf(shard, match))
        {
            var own = shard.Players[match.One].Run == run.ID ? match.One : match.Other!.Value;
            var against = own == match.One ? match.Other : match.One;
            var opponent = against is { } place ? shard.Players[place] : new Seated(Guid.Empty, "", "");
            var played = new TournamentMatch(match.GameID, match.Winner == own, opponent.AccountID, opponent.Name, opponent.Picture, match.Start, now);
            server.Tournaments.Add(account, run, held, played);
        }

        foreach (var (place, player) in shard.Players.Index())
        {
            if (shard.IsOut(place) && runOf(player) is var (account, run) && run.IsActive)
            {
                server.Tournaments.End(account, run, held);
            }
        }
    }

    private (Account Account, TournamentRun Run)? runOf(Seated player) =>
        player.Run is { } id && server.Accounts.Find(player.AccountID) is { } account && TournamentRuns.Find(account, id) is { } run ? (account, run) : null;

    /// <summary>Those of a match who still have a run.</summary>
    private IEnumerable<(Account Account, TournamentRun Run)> peopleOf(Shard shard, LiveRoundMatch match) =>
        seatedIn(shard, match).Select(runOf).OfType<(Account, TournamentRun)>().Where(static one => one.Item2.IsActive);

    private void show(Shard shard) => database.OnceStored(() => Onlookers.Show(shard, roundOf(shard)));

    private Guid roundOf(Shard shard) => heldOf(shard)?.LiveRoundID ?? Guid.Empty;

    private Shard change(Guid id, Func<Shard, Shard> change) => database.Together(() =>
    {
        var shard = change(Kept.Find(id)!);
        Kept.Keep(shard);
        return shard;
    });
}
