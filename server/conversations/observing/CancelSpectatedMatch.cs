using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.observing;

/// <summary>Staff don't want to wait any longer for the players whom they have invited.</summary>
internal sealed class CancelSpectatedMatch : Request
{
    public required string Path { get; init; }

    protected override void Answer(Session session, Account account) => session.Server.Invitations.End(Path, account, "Canceled");
}
