/*
 * Answers with the first places of a tournament's ranking and the asking player's own place. One
 * call to BestOf yields both, and the own place travels beside the list instead of being marked in
 * it.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>Asks for the best of a tournament.</summary>
[KeysAsWritten]
internal sealed class GetTournamentV2TopLeaderboard : Request
{
    public required Guid TournamentID { get; init; }

    public required int Count { get; init; }

    /// <summary>Whose session it is says that as well.</summary>
    public Guid? PlayerID { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var (best, own) = session.Server.Tournaments.Ranking.BestOf(TournamentID, account, Count);
        // PlayerRank is null if the ranking yields no standing for the player.
        session.Send(new TournamentV2TopLeaderboard(TournamentID, [.. best.Select(TournamentV2Standing.Of)], own?.Place));
    }
}

[KeysAsWritten]
internal sealed record TournamentV2TopLeaderboard(Guid TournamentID, TournamentV2Standing[] Standings, int? PlayerRank);
