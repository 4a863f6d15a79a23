using vantrel.analytics;
using vrk.core.account;
using vrk.core.notifications.device;

namespace vantrel.notifications.reminders;

/// <summary>
/// Reminds players of things while the game is closed, on devices that can. Features say of what, and have it looked at again when
/// something has changed.
/// </summary>
public sealed class VantrelNotificationProvider : Component
{
    private const string gameName = "Vantrel";

    [Authored]
    private bool localNotifications;

    [Authored]
    private bool pushNotifications;

    private readonly OrderedDictionary<NotificationID, ILocalNotificationDefinition> definitions = [];

    /// <summary>What the device will show, with the key of its words.</summary>
    private readonly Dictionary<NotificationID, string?> scheduled = [];

    public bool Initialized { get; private set; }

    public IDeviceNotifications Device { get; set; } = new NoDeviceNotifications();

    /// <summary>Begins anew for whoever has signed in.</summary>
    public void Initialize()
    {
        if (!Initialized)
        {
            Device.Registered += register;
            Device.Opened += open;
            Device.Allow(localNotifications, pushNotifications);
            Device.Initialize();
        }

        ClearLocalNotifications();
        Initialized = true;

        foreach (var id in definitions.Keys)
        {
            CheckNotificationForScheduling(id);
        }
    }

    /// <summary>Fails if there is one of this kind.</summary>
    public void AddLocalNotificationDefinition(ILocalNotificationDefinition definition)
    {
        definitions.Add(definition.ID, definition);
        CheckNotificationForScheduling(definition.ID);
    }

    public void RemoveLocalNotificationDefinition(NotificationID id, bool cancel)
    {
        if (cancel && scheduled.ContainsKey(id))
        {
            CancelLocalNotification(id);
        }

        definitions.Remove(id);
    }

    /// <summary>Schedules the reminder if there is a reason for it now, and cancels it if there is none any more.</summary>
    public void CheckNotificationForScheduling(NotificationID id)
    {
        if (!Initialized || !definitions.TryGetValue(id, out var definition))
        {
            return;
        }

        if (!definition.ConditionsMet)
        {
            if (scheduled.ContainsKey(id))
            {
                CancelLocalNotification(id);
            }
        }
        else if (definition.NotificationBody is var body && (!scheduled.TryGetValue(id, out var former) || former != body.Key))
        {
            scheduled[id] = body.Key;
            var time = definition.LocalScheduleTime;

            if (Device.Enabled)
            {
                Device.Schedule((int)id, time, definition.NotificationTitle?.DisplayText ?? L.LT(gameName), body.DisplayText);
                report("Scheduled", (int)id);
            }
        }
    }

    public void CancelLocalNotification(NotificationID id)
    {
        Device.Cancel((int)id);
        report("Canceled", (int)id);
        scheduled.Remove(id);
    }

    public void ClearLocalNotifications()
    {
        Device.CancelAll();
        report("Canceled", (int)NotificationID.All);
        scheduled.Clear();
    }

    protected override void OnDestroyed()
    {
        Device.Registered -= register;
        Device.Opened -= open;
    }

    private static void register(string device) => RegisterDeviceForPushNotifications.Send(SessionProvider.Find(), device);

    private void open(int id) => report("Opened", id);

    /// <summary>Not where no device could have done it.</summary>
    private void report(string result, int id)
    {
        if (Device.Enabled && Finder.TryFind(out AccountProvider? player) && player.Initialized)
        {
            AnalyticsManager.LogAnalyticsMessage(new NotificationAnalytics(player.Account.AccountID, result, id));
        }
    }
}
