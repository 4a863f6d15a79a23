/*
 * Signs in a returning player and checks which reminders are pending on the device as the account
 * changes. The provider gets a device that merely remembers, and is then initialized. Attributes
 * are changed by messages from the server, as in a running game, and the provider has to react to
 * them unasked.
 */
using System.Text.Json;
using vantrel.notifications.reminders;
using vrk.core.account;
using vrk.core.notifications.device;

namespace vantrel.tests.notifications.reminders;

/// <summary>Of what players are reminded, by how their account stands.</summary>
public sealed class ReasonsTests : IDisposable
{
    private readonly SignedInGame game = new("returning-player");
    private readonly Device device = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void SeasonAndJourney_AreToldToWhomTheyConcern()
    {
        var reminders = Finder.FindOrThrow<VantrelNotificationProvider>();
        // Set before Initialize, so that the first reminders already go to this device.
        reminders.Device = device;
        reminders.Initialize();
        game.WaitForThreads(() => device.Pending.ContainsKey(NotificationID.FinishCampaign));
        Assert.DoesNotContain(NotificationID.SeasonEnd, device.Pending.Keys);

        // They play a ranked match.
        update(400890, true);
        update(400830, SessionProvider.Find().ServerTimeNow.Timestamp);
        // One reminder comes and the other goes, perhaps not in the same frame, so the wait is for
        // both together.
        game.WaitForThreads(() => device.Pending.ContainsKey(NotificationID.SeasonEnd) && !device.Pending.ContainsKey(NotificationID.FinishCampaign));
        Assert.Equal("The season is over. Come and see what it brought you.", device.Pending[NotificationID.SeasonEnd]);
    }

    /// <summary>
    /// Sends one changed attribute to the first session, for the account that is signed in. The
    /// value is declared as object, so the serializer goes by what it holds: true stays a boolean
    /// and a timestamp a number.
    /// </summary>
    private void update(int attribute, object value) => game.Server.Sessions[0].Tell("AccountPropertiesUpdated", JsonSerializer.Serialize(new
    {
        accountID = $"{AccountProvider.Find().Account.AccountID}",
        attributes = new[] { new { name = attribute, value } },
    }));

    private sealed class Device : IDeviceNotifications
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

        public Dictionary<NotificationID, string> Pending { get; } = [];

        public bool Enabled => true;

        public void Allow(bool local, bool push)
        {
        }

        public bool Initialize() => true;

        /// <summary>
        /// Scheduling an id again replaces its text, so the dictionary holds what would still be
        /// shown. Time and title are of no interest here.
        /// </summary>
        public void Schedule(int id, DateTimeOffset time, string title, string body) => Pending[(NotificationID)id] = body;

        public void Cancel(int id) => Pending.Remove((NotificationID)id);

        public void CancelAll() => Pending.Clear();
    }
}
