/*
 * Runs the command that sets up device notifications against a fake phone, then lets the phone
 * report a name and an opened notification. The command passes on what is allowed and subscribes
 * to the phone's events; a name goes to the server through the session, an opened ID to the
 * callback.
 */
using vrk.core.notifications.device;
using vrk.testing;

namespace vrk.core.tests.notifications.device;

public sealed class InitializeNotificationsTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Server_LearnsHowToReachTheDevice(bool isUsable)
    {
        using var game = new HeadlessGame();
        game.AddService<CommandExecutor>();
        var session = game.AddService<FakeSession>();
        session.Connect();
        var (phone, opened) = (new Phone(isUsable), new List<int>());
        var begin = new InitializeNotificationsCommand(phone, local: true, push: false, opened.Add);
        CommandUtil.Execute(begin);
        game.RunFrames(2);
        // An unusable phone makes the command fail, yet it has been told what is allowed, and the
        // events below still get through.
        Assert.Equal((isUsable, (true, false)), (begin.Status.Succeeded, phone.Allowed));

        phone.Register("");
        phone.Register("a7");
        phone.Open(4);
        // Two names were reported but one message was written: the empty name is not sent.
        Assert.Equal("a7", Assert.IsType<RegisterDeviceForPushNotifications>(Assert.Single(session.Written)).DeviceID);
        Assert.Equal([4], opened);
    }

    private sealed class Phone(bool isUsable) : IDeviceNotifications
    {
        public event Action<string>? Registered;

        public event Action<int>? Opened;

        public (bool Local, bool Push) Allowed { get; private set; }

        public bool Enabled => true;

        public void Allow(bool local, bool push) => Allowed = (local, push);

        public bool Initialize() => isUsable;

        public void Register(string name) => Registered?.Invoke(name);

        public void Open(int id) => Opened?.Invoke(id);

        public void Schedule(int id, DateTimeOffset time, string title, string body)
        {
        }

        public void Cancel(int id)
        {
        }

        public void CancelAll()
        {
        }
    }
}
