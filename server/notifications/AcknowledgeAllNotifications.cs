using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.sessions;

namespace vantrel.server.notifications;

/// <summary>The player wants to see none of all that waits.</summary>
internal sealed class AcknowledgeAllNotifications : Request
{
    protected override void Answer(Session session, Account account) => Notices.ForgetAll(account);
}
