using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.conversations.tournaments;
using vantrel.server.matches.live;
using vantrel.server.sessions;
using vantrel.server.storage;

namespace vantrel.server.tournaments.live;

/// <summary>Shows live rounds to those who look at them, as they stand, and before they begin who is there already.</summary>
internal sealed class Onlookers(KeptRounds rounds, Seating seating, Database database, LocalServer server)
{
    /// <summary>Who looks at which round. Nobody sees two.</summary>
    private readonly ConcurrentDictionary<Session, Guid> watched = [];

    /// <summary>How the round stands, for a player who asks or looks on. Everybody can do that at a final.</summary>
    public TournamentV2SynchronousView ViewFor(Account account, Guid tournament, Guid round, Guid? shardID)
    {
        var own = shardID ?? TournamentRuns.Of(account).LastOrDefault(run => run.Tournament == tournament && run.Shard is not null)?.Shard;
        var shard = own is { } id ? rounds.Find(id) : findFinal(tournament);
        return shard?.Tournament == tournament ? TournamentV2SynchronousView.Of(shard, round)
            : findEntries(server.Tournaments.Find(tournament)) is { } entriesFor
                ? TournamentV2SynchronousView.Of(entriesFor(account), round) with { ShardID = shardID }
            : new TournamentV2SynchronousView(tournament, round, [], shardID);
    }

    public void Add(Session session, Guid round)
    {
        watched[session] = round;

        // It may have ended at this moment, and would be kept for ever.
        if (session.IsOver)
        {
            Remove(session);
        }
    }

    /// <summary>Unless they look at another one by now.</summary>
    public void Remove(Session session, Guid round) => watched.TryRemove(KeyValuePair.Create(session, round));

    /// <summary>The session is over.</summary>
    public void Remove(Session session) => watched.TryRemove(session, out _);

    /// <summary>Shows the whole round to all who look at it, once it is stored so.</summary>
    public void Show(Shard shard) => database.OnceStored(() =>
    {
        var round = server.Tournaments.RoundOf(shard);
        var (view, isFinal) = (TournamentV2SynchronousView.Of(shard, round), findFinal(shard.Tournament) is not null);

        foreach (var session in of(round).Where(session => isFinal || shard.Players.Any(player => player.AccountID == session.Account!.ID)))
        {
            session.Send(view);
        }
    });

    /// <summary>Somebody has entered a round that hasn't begun, or has left it. Whoever waits there sees that, once it is stored.</summary>
    public void ShowEntries(HeldTournament held) => database.OnceStored(() =>
    {
        if (of(held.LiveRoundID).ToArray() is { Length: > 0 } sessions && findEntries(held) is { } entriesFor)
        {
            foreach (var session in sessions)
            {
                session.Send(TournamentV2SynchronousView.Of(entriesFor(session.Account!), held.LiveRoundID) with { ShardID = null });
            }
        }
    });

    /// <summary>The one round of those who have qualified; null before it, and where nobody has to.</summary>
    private Shard? findFinal(Guid tournament) => server.Tournaments.Find(tournament) is { Of.HasQualifier: true } ? rounds.AnyOf(tournament) : null;

    private IEnumerable<Session> of(Guid round) => watched.Where(one => one.Value == round).Select(static one => one.Key);

    /// <summary>
    /// The round as it would be if it began now, for each player, so nobody seems to meet somebody whom they won't. The seats that the computer would
    /// take are still free.
    /// </summary>
    /// <returns>Null if it has begun, or if players have to qualify for it.</returns>
    private Func<Account, Shard>? findEntries(HeldTournament? held)
    {
        if (held is not { Of: { Live: { } rules, HasQualifier: false } } || rounds.HasBegun(held.ID))
        {
            return null;
        }

        // Once for all who look on: it takes longer the more people have entered.
        var groups = seating.Of(held, [.. server.Tournaments.EnteredIn(held)]);
        return account =>
        {
            var own = groups.FirstOrDefault(group => group.Any(one => one.AccountID == account.ID)) ?? groups.FirstOrDefault([]);
            var seats = own.Select(static one => one.Run is null ? Seated.Nobody : one).Concat(Enumerable.Repeat(Seated.Nobody, rules.Seats - own.Count));
            return new Shard(Guid.Empty, held.ID, rules, [.. seats]) { NextPart = held.LiveStart.ToUnixTimeMilliseconds() };
        };
    }
}
