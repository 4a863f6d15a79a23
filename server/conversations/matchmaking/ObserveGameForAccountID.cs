using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player wants to watch somebody else's match. Only friends may, and nobody has any yet.</summary>
internal sealed class ObserveGameForAccountID : Request
{
    public required Guid AccountToObserve { get; init; }

    protected override void Answer(Session session, Account account) => session.Send(new ObserveGameError("observer.notfriends"));
}

internal sealed record ObserveGameError(LocalizableText Error);
