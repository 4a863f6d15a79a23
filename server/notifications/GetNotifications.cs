using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.conversations;
using vantrel.server.sessions;

namespace vantrel.server.notifications;

/// <summary>Asks for all that waits for the player.</summary>
internal sealed class GetNotifications : Request
{
    // Together, since the client drops whatever reaches it before the list: nothing may come between reading and sending.
    protected override void Answer(Session session, Account account) =>
        account.Database.Together(() =>
        {
            CardChanges.Note(account, session.Server.Cards.Set);
            session.Send(new NotificationsRequested(Notices.Of(account)));
        });
}

internal sealed record NotificationsRequested(Notification[] NotificationList);
