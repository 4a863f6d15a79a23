using System.Collections;
using vrk.core.errors;

namespace vrk.core.notifications.device;

/// <summary>Begins with a device's notifications, for programs that have no service of their own for them.</summary>
/// <param name="opened">Hears which one the owner has opened.</param>
public sealed class InitializeNotificationsCommand(IDeviceNotifications device, bool local, bool push, Action<int>? opened = null) : Command, IFailable
{
    private const int failed = -1;

    public ErrorInfo Status { get; private set; } = ErrorInfo.NONE;

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        device.Registered += id => RegisterDeviceForPushNotifications.Send(session, id);

        if (opened is not null)
        {
            device.Opened += opened;
        }

        if (!device.Initialize())
        {
            Status = new ErrorInfo { Code = failed };
        }

        device.Allow(local, push);
        yield break;
    }
}

/// <summary>Other devices ask for their name elsewhere, so there is nothing to do.</summary>
public sealed class RegisterForAPNSPushNotificationsCommand : Command, IFailable
{
    public ErrorInfo Status => ErrorInfo.NONE;

    protected override IEnumerator execute()
    {
        yield break;
    }
}
