using vantrel.server.accounts;
using vantrel.server.matches.decisions;
using vantrel.server.sessions;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player doesn't want to wait for a friend's answer any longer.</summary>
internal sealed class CancelMatchRequestWithSpecificClient : Request
{
    public required string Path { get; init; }

    protected override void Answer(Session session, Account account)
    {
        session.Server.Challenges.End(Path, account, "Canceled");
        session.Server.Invitations.End(Path, account, "Canceled");
        session.Server.Companions.Challenges.End(account, Path);
    }
}
