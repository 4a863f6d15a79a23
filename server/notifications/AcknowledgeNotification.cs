/*
 * Deletes one waiting notice by its ID and the account together, so the ID of another player's
 * notice deletes nothing.
 */
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.sessions;

namespace vantrel.server.notifications;

/// <summary>The player has seen it.</summary>
internal sealed class AcknowledgeNotification : Request
{
    public required Guid NotificationID { get; init; }

    protected override void Answer(Session session, Account account) => Notices.Forget(account, NotificationID);
}
