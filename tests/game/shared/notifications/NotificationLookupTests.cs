/*
 * Follows a NotificationLookup through a session: empty at first, filled when notifications
 * arrive, empty again after the connection ends. The lookup under test filters by payload type,
 * and its Version tells when the result has changed.
 */
using vantrel.notifications.data;
using vrk.core.notifications;
using vrk.core.zarnServer.messages;
using vrk.core.zarnServer.socket;
using vrk.testing;

namespace vantrel.tests.notifications;

public sealed class NotificationLookupTests
{
    [Fact]
    public void TheList_FollowsWhatWaits()
    {
        using var game = new HeadlessGame();
        var session = game.AddService<FakeSession>();
        var notifications = game.AddService<Notifications>();
        // The source ties the notifications to the session, so it is set before connecting and
        // requesting.
        notifications.SetSource(new ZarnNotificationsSource(session, autoAcknowledge: null));
        session.Connect();
        notifications.Request();
        var lookup = new Errors();
        Assert.Empty(lookup.MatchingNotifications);
        // Remembered before anything arrives, so that the change can be seen afterwards.
        var version = lookup.Version;

        session.Receive(new NotificationsRequested
        {
            NotificationList = [carrying(1, new Pong()), carrying(2, new LoggedClientError())],
        });

        Assert.NotEqual(version, lookup.Version);
        Assert.NotNull(lookup.FirstMatchingNotification<LoggedClientError>());
        // The Pong did arrive, but the filter leaves it out, so searching for it by type finds
        // nothing.
        Assert.Null(lookup.FirstMatchingNotification<Pong>());
        Assert.Equal("Errors: Pending Count: 1", lookup.ToString());

        session.Disconnect();
        Assert.Empty(lookup.MatchingNotifications);
    }

    /// <summary>
    /// The number goes into the first part of the ID, which keeps the two notifications distinct.
    /// The message is stored as JSON, so the filter also depends on the payload being read back
    /// into its type.
    /// </summary>
    private static Notification carrying(byte number, VRKEvent message) =>
        new() { NotificationID = new NotificationID(new Guid(number, 0, 0, new byte[8])), RawPayload = JSON.ToJSON(message) };

    private sealed class Errors : NotificationLookup
    {
        protected override IEnumerable<Notification> getMatchingNotifications() =>
            notifications.All.Where(static notification => notification.Payload is LoggedClientError);
    }
}
