using vantrel.server.accounts;
using vantrel.server.matches.live;

namespace vantrel.server.tournaments.live;

/// <summary>Who of those in a live round are people: their runs, and what they play.</summary>
internal sealed class RoundPeople(LocalServer server)
{
    /// <summary>Null for somebody whom the computer plays.</summary>
    public (Account Account, TournamentRun Run)? RunOf(Seated player) =>
        player.Run is { } id && server.Accounts.Find(player.AccountID) is { } account && TournamentRuns.Find(account, id) is { } run ? (account, run) : null;

    /// <summary>All of a round, also those who are out.</summary>
    public IEnumerable<(Account Account, TournamentRun Run)> In(Shard shard) => shard.Players.Select(RunOf).OfType<(Account, TournamentRun)>();

    /// <summary>Those of a match who are still in the round.</summary>
    public IEnumerable<(Account Account, TournamentRun Run)> In(Shard shard, LiveRoundMatch match) =>
        seatedIn(shard, match).Select(RunOf).OfType<(Account Account, TournamentRun Run)>().Where(static one => one.Run.IsActive);

    /// <summary>The match as it is played now; null if it isn't.</summary>
    public LiveMatch? PlayedOf(Shard shard, LiveRoundMatch match) =>
        accountsOf(shard, match).Select(server.Matches.Of).FirstOrDefault(one => one?.Match.Game.ID == match.GameID)?.Match;

    /// <summary>Whether a match has begun, also if the server's end has interrupted it.</summary>
    public bool HaveBegun(Shard shard, LiveRoundMatch match) =>
        accountsOf(shard, match).Any(account => server.KeptMatches.Find(account)?.Game.ID == match.GameID);

    /// <summary>Nobody is called to a match any more, or comes back into it after the server's end has interrupted it.</summary>
    public void Dismiss(Shard shard, LiveRoundMatch match)
    {
        server.Appointments.Cancel(match.GameID);

        foreach (var account in accountsOf(shard, match))
        {
            if (server.KeptMatches.Find(account) is var (_, game, _) && game.ID == match.GameID)
            {
                server.KeptMatches.Forget(game.ID, static () => { });
            }
        }
    }

    private static IEnumerable<Seated> seatedIn(Shard shard, LiveRoundMatch match) =>
        ((int?[])[match.One, match.Other]).OfType<int>().Select(place => shard.Players[place]);

    private IEnumerable<Account> accountsOf(Shard shard, LiveRoundMatch match) =>
        seatedIn(shard, match).Where(static one => one.Run is not null).Select(one => server.Accounts.Find(one.AccountID)).OfType<Account>();
}
