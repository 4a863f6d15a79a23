using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations;

/// <summary>A message that a signed-in client sends. Whose it is follows from the session alone.</summary>
internal abstract class Request : ClientMessage
{
    public sealed override Stage Stage => Stage.SignedIn;

    public sealed override void Answer(Session session)
    {
        var account = session.Account!;
        Answer(session, account);
        session.Server.Achievements.CountNewCards(account);
    }

    protected abstract void Answer(Session session, Account account);
}
