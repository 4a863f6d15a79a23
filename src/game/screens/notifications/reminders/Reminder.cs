using vrk.core.account.messages;

namespace vantrel.notifications.reminders;

/// <summary>Reminds players of one thing, and looks at it anew whenever something has changed for it.</summary>
public abstract class Reminder : Component
{
    private SessionProvider? session;
    private ILocalNotificationDefinition definition = null!;
    private ulong? checkedVersion;
    private ulong accountUpdates;

    /// <summary>Null before anything is known of what it depends on.</summary>
    protected abstract ulong? version { get; }

    protected VantrelNotificationProvider reminders { get; private set; } = null!;

    protected override void OnStarted()
    {
        reminders = Finder.FindOrThrow<VantrelNotificationProvider>();
        reminders.AddLocalNotificationDefinition(definition = define());

        if (Finder.TryFind(out session))
        {
            session.AddListener<AccountPropertiesUpdated>(noteUpdate);
        }
    }

    protected override void OnFrame()
    {
        if (version + accountUpdates is { } now && now != checkedVersion)
        {
            checkedVersion = now;
            reminders.CheckNotificationForScheduling(definition.ID);
        }
    }

    /// <summary>What the device will show stays.</summary>
    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<AccountPropertiesUpdated>(noteUpdate);
        }

        if (reminders.Exists())
        {
            reminders.RemoveLocalNotificationDefinition(definition.ID, cancel: false);
        }
    }

    protected abstract ILocalNotificationDefinition define();

    private void noteUpdate() => accountUpdates++;
}
