/*
 * Checks which notifications are held, and what is written to the server, as a fake session
 * delivers lists and single messages. Nothing can be read until a request has been answered, and a
 * disconnect brings that state back. The constructor sets up a source that does not acknowledge by
 * itself; one test replaces it with one that does. Tests feed messages in through the session,
 * then compare the held texts or the written messages.
 */
using vrk.core.notifications;
using vrk.core.tests.zarnServer.socket;
using vrk.testing;

namespace vrk.core.tests.notifications;

public sealed class NotificationsTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly Notifications notifications;

    public NotificationsTests()
    {
        session = game.AddService<FakeSession>();
        notifications = game.AddService<Notifications>();
        // The source needs the session, and it is in place before the session connects.
        notifications.SetSource(new ZarnNotificationsSource(session, autoAcknowledge: null));
        session.Connect();
    }

    private IEnumerable<string> Written => session.Written.Select(static message => JSON.ToJSON(message));

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachIsHeldOnce_UntilItIsAcknowledged()
    {
        notifications.Request();
        notifications.Request();
        // Arrives before the requested list and is dropped: number 1 later carries "a", not "too
        // early".
        session.Receive(Carrying(1, "too early"));
        Assert.False(notifications.Initialized);
        Assert.Throws<InvalidOperationException>(() => notifications.All);

        session.Receive(new NotificationsRequested { NotificationList = [Carrying(1, "a"), Carrying(2, "b"), Carrying(1, "a")] });
        session.Receive(Carrying(3, "c"));
        session.Receive(Carrying(2, "b"));
        Assert.Equal(["a", "b", "c"], Held());
        // Number 1 stands twice in the list and number 2 comes again afterwards, which makes two
        // repeats.
        Assert.Equal(2, game.Log.Count(static entry => entry.Contains("Got message twice", StringComparison.Ordinal)));

        var version = notifications.Version;
        // An equal text is not enough: this payload belongs to no held notification, so nothing is
        // acknowledged and the version stays.
        Assert.False(notifications.Acknowledge(new Said { Text = "b" }));
        Assert.False(notifications.Acknowledge(ID(4)));
        Assert.Equal(version, notifications.Version);
        Assert.True(notifications.TryGet(ID(2), out var second));
        Assert.True(notifications.Acknowledge(second.Payload!));
        notifications.Acknowledge(second);
        // Once acknowledged, number 2 is not taken in again when the server repeats it.
        session.Receive(Carrying(2, "b"));
        Assert.NotEqual(version, notifications.Version);
        Assert.Equal(["a", "c"], Held());

        notifications.AcknowledgeAll();
        notifications.AcknowledgeAll();
        // Two requests, two acknowledgements of number 2 and two of everything left one message
        // each.
        Assert.Equal(
            [
                """{"name":"GetNotifications","value":null}""",
                $$$"""{"name":"AcknowledgeNotification","value":{"notificationID":"{{{ID(2)}}}"}}""",
                """{"name":"AcknowledgeAllNotifications","value":null}""",
            ],
            Written);
    }

    [Fact]
    public void AnotherSession_TellsAnewWhatWaits()
    {
        notifications.Request();
        session.Receive(new NotificationsRequested { NotificationList = [Carrying(1, "a")] });

        session.Disconnect();
        Assert.False(notifications.Initialized);
        session.Connect();
        notifications.Request();
        session.Receive(new NotificationsRequested { NotificationList = [Carrying(1, "a")] });

        Assert.Equal(["a"], Held());
        // One request for each session; the list of the first one does not count for the second.
        Assert.Equal(2, session.Written.Count);
    }

    [Fact]
    public void WhatCannotBeRead_WaitsAllTheSame()
    {
        game.ExpectsErrors = true;
        notifications.Request();
        session.Receive(new NotificationsRequested
        {
            NotificationList = [new Notification { NotificationID = ID(1), RawPayload = "{\"name\":\"Unknown\",\"value\":{}}" }],
        });

        Assert.False(notifications.TryGet<object>(out _));
        // A payload that cannot be read still leaves a notification that is held and can be
        // acknowledged by its ID.
        Assert.True(notifications.Acknowledge(ID(1)));
    }

    [Fact]
    public void WhatNobodyNeedsToSee_IsAcknowledgedAsItComes()
    {
        notifications.SetSource(new ZarnNotificationsSource(session));
        notifications.Request();
        // Removes the request itself, so that only acknowledgements are counted below.
        session.Written.Clear();

        session.Receive(new NotificationsRequested { NotificationList = [Carrying(1, "a")] });
        session.Receive(Carrying(1, "a"));

        Assert.Empty(notifications.All);
        // The same ID came twice and is acknowledged both times, though neither is held.
        Assert.Equal(2, session.Written.OfType<AcknowledgeNotification>().Count());
    }

    /// <summary>
    /// The same number gives an equal ID each time, so a repeat can be made without keeping the
    /// first.
    /// </summary>
    private static NotificationID ID(byte number) => new(new Guid(number, 0, 0, new byte[8]));

    private static Notification Carrying(byte number, string text) =>
        new() { NotificationID = ID(number), RawPayload = JSON.ToJSON(new Said { Text = text }) };

    private IEnumerable<string?> Held() => notifications.All.Select(static notification => ((Said)notification.Payload!).Text);
}
