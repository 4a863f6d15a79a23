using vantrel.server.accounts;
using vantrel.server.matches.decisions;
using vantrel.server.sessions;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player doesn't want to play against the friend who has asked them, or has thought better of asking.</summary>
internal sealed class RejectMatchWithSpecificClient : Request
{
    public required string Path { get; init; }

    public required Guid OpponentID { get; init; }

    // Clients say it once more when a match has begun. Then there is nothing left to end.
    protected override void Answer(Session session, Account account)
    {
        session.Server.Challenges.End(Path, account, "Rejected");
        session.Server.Invitations.End(Path, account, "Rejected");
        session.Server.Companions.Challenges.End(account, Path);
    }
}
