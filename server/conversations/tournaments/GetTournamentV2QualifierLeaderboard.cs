using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>Asks who has gone on into the live round.</summary>
[KeysAsWritten]
internal sealed class GetTournamentV2QualifierLeaderboard : Request
{
    public required Guid TournamentID { get; init; }

    /// <summary>Only one round has others before it.</summary>
    public Guid? RoundID { get; init; }

    protected override void Answer(Session session, Account account) => session.Send(new TournamentV2QualifierLeaderboard(
        TournamentID, [.. session.Server.Tournaments.Ranking.QualifiersOf(TournamentID).Select(TournamentV2Standing.Of)]));
}

/// <param name="StandingMap">The best first.</param>
[KeysAsWritten]
internal sealed record TournamentV2QualifierLeaderboard(Guid TournamentID, TournamentV2Standing[] StandingMap);
