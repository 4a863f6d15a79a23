using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>Asks for the player's rank, and for those next to them.</summary>
[KeysAsWritten]
internal sealed class GetTournamentV2PlayerLeaderboard : Request
{
    public required Guid TournamentID { get; init; }

    /// <summary>Only the best run of a player has a rank.</summary>
    public Guid? PlayerID { get; init; }

    public required int Above { get; init; }

    public required int Below { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var standings = session.Server.Tournaments.Find(TournamentID) is { } held ? session.Server.Tournaments.StandingsOf(held) : [];
        var rank = Standings.RankOf(standings, account.ID);
        session.Send(new TournamentV2PlayerLeaderboard(TournamentID, standings.Index()
            .Where(one => one.Index + 1 >= rank - Above && one.Index + 1 <= rank + Below)
            .ToDictionary(static one => one.Index + 1, one => TournamentV2Standing.Of(session.Server.Tournaments.Show(one.Item), one.Index + 1))));
    }
}

/// <param name="Standings">By rank.</param>
[KeysAsWritten]
internal sealed record TournamentV2PlayerLeaderboard(Guid TournamentID, Dictionary<int, TournamentV2Standing> Standings);
