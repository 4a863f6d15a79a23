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

    protected override void Answer(Session session, Account account) => session.Send(new TournamentV2PlayerLeaderboard(
        TournamentID, session.Server.Tournaments.Ranking.Around(TournamentID, account, Above, Below)
            .ToDictionary(static one => one.Place, TournamentV2Standing.Of)));
}

/// <param name="Standings">By rank.</param>
[KeysAsWritten]
internal sealed record TournamentV2PlayerLeaderboard(Guid TournamentID, Dictionary<int, TournamentV2Standing> Standings);
