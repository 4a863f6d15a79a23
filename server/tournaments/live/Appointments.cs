using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations.matchmaking;
using vantrel.server.decks;
using vantrel.server.matches;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;
using vantrel.server.notifications;

namespace vantrel.server.tournaments.live;

/// <summary>Brings players together at a time that the server has set. Whoever isn't ready by then is taken from whatever they do.</summary>
internal sealed class Appointments(LocalServer server)
{
    /// <summary>How long clients are given to leave another match, before it is looked at again.</summary>
    private static readonly TimeSpan moment = TimeSpan.FromMilliseconds(50);

    private static readonly TimeSpan longestNap = TimeSpan.FromSeconds(0.5);

    /// <summary>Once the machine has slept for so long, people do something else, and the rest of the time is too short for a match.</summary>
    private static readonly TimeSpan tooLate = LiveRules.LongestMatch / 2;

    private readonly ConcurrentDictionary<Guid, (Appointment Appointment, CancellationTokenSource Ready)> open = [];

    /// <summary>Held while a match begins: the next one ends it for those who are in both.</summary>
    private readonly SemaphoreSlim turn = new(1);

    /// <summary>
    /// Calls the players, all or none of them, and begins their match when its time has come. Nobody is expected for two matches at the same time,
    /// since the second to begin would take them from the first, which they would lose: it takes the place of any to which they are called already.
    /// </summary>
    public void Make(Appointment appointment)
    {
        var database = appointment.People[0].Account.Database;
        database.Together(() =>
        {
            foreach (var former in appointment.People.SelectMany(player => of(player.Account)).Distinct())
            {
                database.OnceStored(() => Cancel(former.GameID));
            }

            // Ahead of the calls, which may be answered at once, and only with them.
            database.OnceStored(() =>
            {
                var ready = new CancellationTokenSource();
                open[appointment.GameID] = (appointment, ready);
                _ = Task.Run(() => keep(appointment, ready));
            });

            foreach (var player in appointment.People)
            {
                server.Notices.Send(player.Account, player.Call, id: callOf(player.Account, appointment.GameID));
            }
        });
    }

    /// <summary>Ends when a time has come, however the clock is set meanwhile, or when nobody waits for it any more.</summary>
    public async Task WaitFor(DateTimeOffset time, CancellationToken stop)
    {
        while (server.Time.GetUtcNow() is var now && now < time && !stop.IsCancellationRequested)
        {
            await Task.Delay(time - now < longestNap ? time - now : longestNap, server.Time, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }

        await server.Registry.WaitForPlayer(stop);
    }

    /// <summary>The match doesn't begin, and nobody is called to it any longer. One that begins at this very moment can only be given up.</summary>
    public void Cancel(Guid game)
    {
        if (open.TryGetValue(game, out var one) && one.Appointment.TrySettle())
        {
            callOff(game);
        }
    }

    /// <summary>Whether a match waits for the player, or others for the card that they pick for it.</summary>
    public bool Concern(Account account) => of(account).Any() || server.TournamentDrafts.IsAwaited(account);

    /// <summary>A player is ready for a match, or no longer.</summary>
    /// <returns>Null if nobody waits for them there, which they hear.</returns>
    public Appointment? SetReady(Account account, Guid game, bool isReady)
    {
        if (!open.TryGetValue(game, out var one) || one.Appointment.People.FirstOrDefault(player => player.Account.ID == account.ID) is not { } player)
        {
            dismiss(account, game);
            return null;
        }

        lock (one.Appointment)
        {
            player.IsReady = isReady;

            if (one.Appointment.People.All(static other => other.IsReady))
            {
                // Not here: whoever says so is still being answered when the match begins.
                _ = one.Ready.CancelAsync();
            }
        }

        return one.Appointment;
    }

    /// <summary>Has a player meet another one, or the computer, in a match that belongs to nothing.</summary>
    /// <exception cref="FormatException">One of them plays in a cup, whose others would wait for a match that never begins.</exception>
    public Guid Set(Account one, Account? other, TimeSpan wait) => one.Database.Together(() =>
    {
        foreach (var account in other is null ? (Account[])[one] : [one, other])
        {
            if (TournamentRuns.Of(account).Any(static run => run is { IsActive: true, Shard: not null }))
            {
                throw new FormatException($"{account.Username} can't come to another match before their cup is over.");
            }
        }

        var (game, time, cards) = (Guid.NewGuid(), server.Time.GetUtcNow() + wait, server.Cards);
        var (player, side) = withDeck(one);
        var setup = server.Matches.AnySetup(side.Deck) with { One = side };
        var (opponent, otherSide) = other is null ? (Participants.Computer(cards.Set, player, setup), setup.Other) : withDeck(other);
        setup = setup with { Other = otherSide };
        Make(new Appointment(game, time, [invite(one, opponent), .. other is null ? [] : (Invited[])[invite(other, player)]])
        {
            Begin = _ => server.Matches.BeginSet(new Game(game, [player, opponent], Game.Casual) { For = new Purpose("Event") }, setup),
        });
        return game;

        Invited invite(Account account, Participant against)
        {
            var described = new Dictionary<string, object>
            {
                ["displayName"] = against.Name,
                ["metadata"] = new Dictionary<string, object> { ["avatarImage"] = against.Avatar.Picture },
            };
            return new(account)
            {
                Call = new MatchGameReadyToStart(game, time.ToUnixTimeMilliseconds(), 1, described),
                ForcedStart = new MatchGameForceStarting(game, 1, described),
            };
        }

        (Participant Seen, PlayerSetup Setup) withDeck(Account account)
        {
            var deck = PlayerDecks.AnyOf(account, cards);
            return (Participants.PersonOf(account, cards, deck), PlayerSetup.Of(deck, cards.Set));
        }
    });

    /// <summary>By which a player's call can be taken back, also after the server has started again.</summary>
    private static Guid callOf(Account account, Guid game) => StableID.Of($"call {account.ID} {game}");

    private IEnumerable<Appointment> of(Account account) =>
        open.Values.Select(static one => one.Appointment).Where(one => one.People.Any(player => player.Account.ID == account.ID));

    private async Task keep(Appointment appointment, CancellationTokenSource ready)
    {
        using (var stop = CancellationTokenSource.CreateLinkedTokenSource(ready.Token, server.Stopping))
        {
            await WaitFor(appointment.Time, stop.Token);
        }

        if (server.Stopping.IsCancellationRequested)
        {
            return;
        }

        await turn.WaitAsync(CancellationToken.None);

        try
        {
            if (!open.ContainsKey(appointment.GameID))
            {
                return;
            }

            if (server.Time.GetUtcNow() >= appointment.Time + tooLate || !appointment.IsAwaited())
            {
                Cancel(appointment.GameID);
                return;
            }

            foreach (var player in appointment.People.Where(static player => !player.IsReady))
            {
                server.Registry.Of(player.Account)?.Send(player.ForcedStart);
            }

            foreach (var player in appointment.People)
            {
                await free(player.Account);
            }

            // That takes a while. The players can have been called to another match meanwhile, which takes the place of this one.
            if (appointment.TrySettle())
            {
                appointment.Begin(appointment);
                open.TryRemove(appointment.GameID, out _);
            }
        }
        catch (Exception fault) when (!server.Stopping.IsCancellationRequested)
        {
            server.Journal.Complain("the server", $"can't begin a match at its time: {fault}");
            callOff(appointment.GameID);
        }
        finally
        {
            turn.Release();
        }
    }

    private void callOff(Guid game)
    {
        if (open.TryRemove(game, out var one))
        {
            _ = one.Ready.CancelAsync();

            foreach (var player in one.Appointment.People)
            {
                dismiss(player.Account, game);
                Notices.Forget(player.Account, callOf(player.Account, game));
            }
        }
    }

    /// <summary>Whoever waits for a match that doesn't begin would do so for ever. It may also just have begun.</summary>
    private void dismiss(Account account, Guid game)
    {
        if (server.Matches.Of(account)?.Match.Game.ID != game)
        {
            server.Registry.Tell(account, new GameDoesNotExist(game));
        }
    }

    /// <summary>Ends whatever the player plays or waits for.</summary>
    private async Task free(Account account)
    {
        try
        {
            // One that the server's end has interrupted counts too. Its cup would wait for it.
            server.Matches.Prepare(account);
        }
        catch (FormatException)
        {
            // It can't be played any more, and is forgotten.
        }

        while (server.Matches.Of(account) is var (match, seat) && !server.Stopping.IsCancellationRequested)
        {
            match.GiveUp(seat);
            await Task.Delay(moment, CancellationToken.None);
        }

        server.Matches.Cancel(account);
    }
}
