/*
 * Tests reminders without a server or a signed-in player: a definition with a reason that the test
 * can change, and the rule for how long a quest's reminder waits. The provider talks to a
 * recording device, and the order of what that device hears is the result.
 */
using System.Globalization;
using vantrel.notifications.reminders;
using vrk.core.notifications.device;

namespace vantrel.tests.notifications.reminders;

public sealed class RemindersTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Recording device = new();
    private readonly VantrelNotificationProvider reminders;
    private string? reason;

    public RemindersTests()
    {
        reminders = game.AddService<VantrelNotificationProvider>();
        reminders.Device = device;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Reminder_IsThereAsLongAsThereIsAReason()
    {
        reason = "one";
        // The definition holds functions and not values, so each check reads the reason as it is
        // then. The second definition below has the same id and must be refused, or two texts
        // would compete for one reminder.
        reminders.AddLocalNotificationDefinition(new LazyLocalNotificationDefinition(
            NotificationID.ForgeTicket, () => reason is not null, static () => null, () => new LocalizedString(reason), static () => DateTimeOffset.UnixEpoch));
        Assert.Throws<ArgumentException>(() => reminders.AddLocalNotificationDefinition(new ConditionalLocalNotificationDefinition(
            NotificationID.ForgeTicket, static () => true, null, new LocalizedString("other"), TimeSpan.Zero)));
        reminders.Initialize();
        check("one");
        check("two");
        check(null);
        reminders.RemoveLocalNotificationDefinition(NotificationID.ForgeTicket, cancel: true);
        check("three");
        // Initialize clears the device, which gives "none". Each check asks twice but leaves one
        // entry at most, so an unchanged reminder is not scheduled again. A null reason cancels
        // it, and once the definition is removed "three" is not heard of.
        Assert.Equal(["none", "4 Vantrel: one", "4 Vantrel: two", "no 4"], device.Heard);

        void check(string? now)
        {
            reason = now;
            reminders.CheckNotificationForScheduling(NotificationID.ForgeTicket);
            reminders.CheckNotificationForScheduling(NotificationID.ForgeTicket);
        }
    }

    /// <summary>By the server's clock days begin at eight.</summary>
    [Theory]
    [InlineData("2026-12-24T10:00", "2026-12-24T15:30", "22:00")]
    [InlineData("2026-12-24T10:00", "2026-12-20T00:00", "22:00")]
    [InlineData("2026-12-24T10:00", "2026-12-25T09:00", "23:00")]
    public void QuestOfTheSameDay_WaitsForTheNextOne(string now, string ready, string wait) =>
        Assert.Equal(TimeSpan.Parse(wait, CultureInfo.InvariantCulture), QuestNotifications.WaitFor(time(ready), time(now)));

    /// <summary>
    /// Reads the text as UTC, so the rows don't depend on the machine's time zone. From 10:00 on
    /// the 24th the next day begins at 08:00 on the 25th, 22 hours later. A quest ready at 15:30 or
    /// days ago waits for that, while one ready at 09:00 on the 25th keeps its own time, 23 hours
    /// away.
    /// </summary>
    private static ZarnTime time(string text) =>
        new(DateTimeOffset.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeMilliseconds());

    private sealed class Recording : IDeviceNotifications
    {
        event Action<string> IDeviceNotifications.Registered
        {
            add { }
            remove { }
        }

        event Action<int> IDeviceNotifications.Opened
        {
            add { }
            remove { }
        }

        public List<string> Heard { get; } = [];

        public bool Enabled => true;

        public void Allow(bool local, bool push)
        {
        }

        public bool Initialize() => true;

        public void Schedule(int id, DateTimeOffset time, string title, string body) => Heard.Add($"{id} {title}: {body}");

        public void Cancel(int id) => Heard.Add($"no {id}");

        public void CancelAll() => Heard.Add("none");
    }
}
