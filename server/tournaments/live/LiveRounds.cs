using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.conversations.tournaments;
using vantrel.server.matches;
using vantrel.server.matches.live;
using vantrel.server.storage;

namespace vantrel.server.tournaments.live;

/// <summary>
/// Has those who play at the same time meet, part after part, until it is known who is the best. The computer plays for the seats that nobody has
/// taken. All is kept as it stands, so a round goes on after the server's end.
/// </summary>
internal sealed class LiveRounds
{
    /// <summary>How often it is looked whether something is due.</summary>
    private static readonly TimeSpan nap = TimeSpan.FromMilliseconds(100);

    private static readonly TimeSpan untilNextTry = TimeSpan.FromSeconds(5);

    private readonly Database database;
    private readonly LocalServer server;

    /// <summary>Those that are being played, as they are stored: nobody goes by what may still be undone.</summary>
    private readonly ConcurrentDictionary<Guid, Shard> shards = [];

    private readonly ConcurrentDictionary<Guid, bool> expected = [];

    private readonly RoundCalls calls;

    public LiveRounds(Database database, LocalServer server)
    {
        (this.database, this.server, calls, Kept) = (database, server, new RoundCalls(server), new KeptRounds(database, server.Journal));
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
            var shard = kept;

            // Older servers didn't note when it has to be over.
            if (kept.Disappears == 0 && heldOf(kept) is { } cup)
            {
                shard = kept with { Disappears = cup.Disappears.ToUnixTimeMilliseconds() };
                attempt(() => Kept.Keep(shard));
            }

            shards[shard.ID] = shard;

            // Now, or whoever comes back would find themselves in a match that is over.
            attempt(() => advance(shard));

            // They are called anew to whatever they have missed, if there is still time for it. One that was interrupted goes on by itself.
            var soon = now + (long)LiveRules.Call.TotalMilliseconds;

            foreach (var match in shard.Open.Where(match => shard.IsForPeople(match) && match.Due > soon && !isKept(shard, match)))
            {
                calls.Make(shard, match, [.. peopleOf(shard, match)]);
            }

            _ = play(shard.ID);
        }

        foreach (var held in server.Tournaments.WithPlayers().Where(static held => held.Of.Live is not null))
        {
            Expect(held);
        }
    }

    /// <summary>Ends those that can't be played to the end any more, so that it is known who was how good.</summary>
    public void FinishLate()
    {
        foreach (var shard in shards.Values.Where(isLate))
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

    /// <summary>Has the first part of a round begin at a moment, which nobody knew before.</summary>
    /// <param name="moment">In milliseconds since 1970.</param>
    public void BeginAt(Guid shard, long moment)
    {
        if (Kept.Find(shard) is { IsOver: false })
        {
            show(change(shard, one => one with { NextPart = moment }));
        }
    }

    /// <summary>A match of people has ended.</summary>
    /// <param name="game">The match.</param>
    /// <param name="winner">Their account; null if nobody has won.</param>
    /// <returns>Whether it belongs to a live round.</returns>
    public bool Count(Guid game, Guid? winner)
    {
        if (shards.Values.FirstOrDefault(shard => shard.Matches.Any(match => match.GameID == game)) is not { } shard)
        {
            return false;
        }

        var match = shard.Matches.First(match => match.GameID == game);
        decide(shard.ID, game, winner is { } known ? (shard.Players[match.One].AccountID == known ? match.One : match.Other!.Value) : match.Favorite);
        return true;
    }

    /// <summary>A player has given up their run. Whoever they play, or would have played, has won.</summary>
    public void Leave(Account account, TournamentRun run)
    {
        if (run.Shard is null && server.Tournaments.Find(run.Tournament) is { Of.Live: not null } held)
        {
            database.OnceStored(() => Onlookers.ShowEntries(held));
        }

        if (run.Shard is not { } id || !shards.ContainsKey(id))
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
        var dice = new Dice(BitConverter.ToUInt64(held.ID.ToByteArray()));
        database.Together(() =>
        {
            // A server that starts again expects all rounds in which somebody still plays.
            if (Kept.HasBegun(held.ID) || now > held.LatestLiveStart.ToUnixTimeMilliseconds())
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
                keep(shard);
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

                database.OnceStored(() => _ = play(shard.ID));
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

    private async Task play(Guid id)
    {
        while (!server.Stopping.IsCancellationRequested && shards.TryGetValue(id, out var shard))
        {
            if (shard.IsOver)
            {
                shards.TryRemove(id, out _);

                // Nobody waits for what their rank brings, or for matches that aren't played any more.
                attempt(server.Tournaments.Prizes.Settle);
                return;
            }

            var pause = attempt(() => advance(shard)) ? nap : untilNextTry;
            await Task.Delay(pause, server.Time, server.Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>Does what is due.</summary>
    private void advance(Shard shard)
    {
        if (isLate(shard))
        {
            finish(shard.ID);
            return;
        }

        if (!shard.Open.Any())
        {
            if (now >= shard.NextPart)
            {
                beginPart(shard.ID);
            }

            return;
        }

        foreach (var match in shard.Open.Where(match => match.Due <= now))
        {
            if (playedOf(shard, match) is not { } played)
            {
                dismiss(shard, match);
                decide(shard.ID, match.GameID, shard.WinnerWithoutPlay(match));
                continue;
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
    }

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

        var dice = new Dice((ulong)Random.Shared.NextInt64());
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
        var dice = new Dice((ulong)Random.Shared.NextInt64());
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
            else if (shard.IsForPeople(match))
            {
                database.OnceStored(() => calls.Make(shard, match, [.. peopleOf(shard, match)]));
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
        keep(shard);
        return shard;
    });

    private void keep(Shard shard)
    {
        Kept.Keep(shard);
        database.OnceStored(() => shards[shard.ID] = shard);
    }
}
