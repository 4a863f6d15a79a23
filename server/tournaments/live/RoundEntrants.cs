using vantrel.server.conversations.tournaments;
using vantrel.server.storage;

namespace vantrel.server.tournaments.live;

/// <summary>Has those who are in a tournament take their seats when its live round begins.</summary>
internal sealed class RoundEntrants(KeptRounds rounds, Seating seating, Database database, LocalServer server)
{
    private DateTimeOffset now => server.Time.GetUtcNow();

    /// <summary>Once: servers that start again, or share the data, ask for all rounds in which somebody still plays.</summary>
    public void Seat(HeldTournament held) => database.Together(() =>
    {
        if (rounds.HasBegun(held.ID) || now > held.LatestLiveStart)
        {
            return;
        }

        var people = server.Tournaments.EnteredIn(held).ToList();

        foreach (var group in seating.Of(held, people))
        {
            // Those who pick their cards first begin when they have.
            var isDraft = held.Of.Decks == DeckSource.Drafted;
            var shard = new Shard(Guid.NewGuid(), held.ID, held.Of.Live!, group)
            {
                NextPart = isDraft ? long.MaxValue : held.LiveStart.ToUnixTimeMilliseconds(),
                Disappears = held.Disappears.ToUnixTimeMilliseconds(),
                IsQuick = held.IsOwn,
            };
            rounds.Keep(shard);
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

    /// <summary>
    /// Those who had qualified for a round didn't have the server on when it was held. The others have met without them, so nobody is among the best
    /// who hasn't played for it.
    /// </summary>
    public void Replace(HeldTournament held) => database.Together(() =>
    {
        if (rounds.HasBegun(held.ID))
        {
            return;
        }

        var dice = held.Chance();

        foreach (var group in seating.Of(held, [.. server.Tournaments.EnteredIn(held)]))
        {
            rounds.Keep(new Shard(Guid.NewGuid(), held.ID, held.Of.Live!, group).Finish(now.ToUnixTimeMilliseconds(), ref dice));
        }
    });
}
