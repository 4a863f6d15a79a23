using vantrel.server.accounts;
using vantrel.server.conversations.tournaments;
using vantrel.server.matches;
using vantrel.server.storage;

namespace vantrel.server.tournaments.live;

/// <summary>How the matches of live rounds end, and what follows from that for their players.</summary>
internal sealed class RoundResults(KeptRounds rounds, RoundPeople people, Onlookers onlookers, Database database, LocalServer server)
{
    private long now => server.Time.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>A match of people has ended.</summary>
    /// <param name="player">Anybody who has played in it.</param>
    /// <param name="game">The match.</param>
    /// <param name="winner">Their account; null if nobody has won.</param>
    /// <param name="isMissed">As <see cref="TournamentMatch.IsMissed"/> says, for that player.</param>
    /// <returns>Whether it belongs to a live round.</returns>
    public bool Count(Account player, Guid game, Guid? winner, bool isMissed = false)
    {
        foreach (var run in TournamentRuns.Of(player))
        {
            if (run.Shard is { } id && rounds.Find(id) is { } shard && shard.Matches.FirstOrDefault(match => match.GameID == game) is { } match)
            {
                decide(id, game, winner is { } known ? (shard.Players[match.One].AccountID == known ? match.One : match.Other!.Value) : match.Favorite);

                if (isMissed)
                {
                    TournamentRuns.Change(player, run, one => one with
                    {
                        Matches = [.. one.Matches.Select(own => own.GameID == game ? own with { IsMissed = true } : own)],
                    });
                }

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
            onlookers.ShowEntries(held);
        }

        if (run.Shard is not { } id || rounds.Find(id) is not { IsOver: false })
        {
            return;
        }

        var shard = rounds.Change(
            id, shard => shard with { Players = [.. shard.Players.Select(player => player.Run == run.ID ? player with { IsGone = true } : player)] });
        var own = shard.Players.Index().First(player => player.Item.Run == run.ID).Index;
        server.TournamentDrafts.Leave(run);

        if (shard.Open.FirstOrDefault(match => match.Has(own)) is not { Other: { } other } match)
        {
            return;
        }

        if (server.Matches.Of(account) is var (played, seat) && played.Game.ID == match.GameID)
        {
            played.GiveUp(seat);
        }
        else
        {
            people.Dismiss(shard, match);
            decide(id, match.GameID, match.One == own ? other : match.One);
        }
    }

    /// <summary>The time for a match is over.</summary>
    public void End(Shard shard, LiveRoundMatch match)
    {
        if (people.PlayedOf(shard, match) is not { } played)
        {
            people.Dismiss(shard, match);
            decide(shard.ID, match.GameID, shard.WinnerWithoutPlay(match));
            return;
        }

        played.Deadline ??= new Deadline(server.Settings, DateTimeOffset.FromUnixTimeMilliseconds(match.Due));

        if (!played.Deadline.HasPassed())
        {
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

    /// <summary>There is no time left for a round, as after the machine has slept. People have what they have won until then.</summary>
    public void Finish(Guid id) => database.Together(() =>
    {
        if (rounds.Find(id) is not { IsOver: false } before)
        {
            return;
        }

        foreach (var match in before.Open)
        {
            people.Dismiss(before, match);
        }

        var dice = new Dice((ulong)server.Chance.NextInt64());
        var shard = rounds.Change(id, one => one.Finish(now, ref dice));

        foreach (var (account, run) in people.In(shard))
        {
            server.Tournaments.TellOf(account, run);
        }

        onlookers.Show(shard);
    });

    /// <summary>Enters a match that is over into the runs of its players, and ends those for whom nothing comes any more.</summary>
    public void Note(Shard shard, LiveRoundMatch match)
    {
        if (server.Tournaments.FindLater(shard.Tournament) is not { } held)
        {
            return;
        }

        foreach (var (account, run) in people.In(shard, match))
        {
            var own = shard.Players[match.One].Run == run.ID ? match.One : match.Other!.Value;
            var against = own == match.One ? match.Other : match.One;
            var opponent = against is { } place ? shard.Players[place] : Seated.Nobody;
            var played = new TournamentMatch(match.GameID, match.Winner == own, opponent.AccountID, opponent.Name, opponent.Picture, match.Start, now);
            server.Tournaments.Add(account, run, held, played);
        }

        foreach (var (place, player) in shard.Players.Index())
        {
            if (shard.IsOut(place) && people.RunOf(player) is var (account, run) && run.IsActive)
            {
                server.Tournaments.End(account, run, held);
            }
        }
    }

    /// <summary>A match is over. What follows for its players is noted with it.</summary>
    private void decide(Guid id, Guid game, int winner) => database.Together(() =>
    {
        if (rounds.Find(id) is not { } before || before.Open.All(match => match.GameID != game))
        {
            return;
        }

        var shard = rounds.Change(id, one => one.Decide(game, winner, now));
        Note(shard, shard.Matches.First(match => match.GameID == game));

        if (!shard.Open.Any())
        {
            foreach (var (account, _) in people.In(shard))
            {
                server.Registry.Tell(account, new TournamentV2SubRoundCompleted(
                    shard.Tournament, server.Tournaments.RoundOf(shard), (long)LiveRules.Break.TotalMilliseconds));
            }
        }

        onlookers.Show(shard);
    });
}
