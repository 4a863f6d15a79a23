/*
 * Describes reminders for VantrelNotificationProvider, which asks for the condition first, then
 * the body, and for time and title only when it schedules. One implementation keeps fixed words
 * and a delay; the other calls a delegate for each answer. Neither stores an answer, so condition
 * and time can differ from one read to the next.
 */
namespace vantrel.notifications.reminders;

/// <summary>Says when there is something to remind the player of, and in which words.</summary>
public interface ILocalNotificationDefinition
{
    NotificationID ID { get; }

    /// <summary>
    /// Has to hold before words and time are read, since a definition may rely on it: the time in
    /// QuestNotifications needs the account that its condition checks.
    /// </summary>
    bool ConditionsMet { get; }

    /// <summary>Null for the name of the game.</summary>
    LocalizedString? NotificationTitle { get; }

    /// <summary>
    /// Its key tells the provider whether a reminder is already scheduled: the same key is left
    /// alone, another one is scheduled anew.
    /// </summary>
    LocalizedString NotificationBody { get; }

    /// <summary>By the player's clock.</summary>
    DateTimeOffset LocalScheduleTime { get; }
}

/// <summary>Reminds the player some time after there was a reason to.</summary>
public sealed class ConditionalLocalNotificationDefinition : ILocalNotificationDefinition
{
    private readonly Func<bool> conditionsMet;
    private readonly TimeSpan delay;

    public ConditionalLocalNotificationDefinition(
        NotificationID id, Func<bool> conditionsMet, LocalizedString? notificationTitle, LocalizedString notificationBody, TimeSpan delay)
    {
        ArgumentNullException.ThrowIfNull(conditionsMet);
        ArgumentNullException.ThrowIfNull(notificationBody);
        (ID, this.conditionsMet, NotificationTitle, NotificationBody, this.delay) = (id, conditionsMet, notificationTitle, notificationBody, delay);
    }

    public NotificationID ID { get; }

    public bool ConditionsMet => conditionsMet();

    public LocalizedString? NotificationTitle { get; }

    public LocalizedString NotificationBody { get; }

    /// <summary>
    /// Counts from the moment of reading, not of construction: with a delay of one day, a read on
    /// Monday at 18:00 gives Tuesday at 18:00.
    /// </summary>
    public DateTimeOffset LocalScheduleTime => Engine.Current.Host.Now + delay;
}

/// <summary>Finds out words and time only when they are needed.</summary>
public sealed class LazyLocalNotificationDefinition : ILocalNotificationDefinition
{
    private readonly Func<bool> conditionsMet;
    private readonly Func<LocalizedString?> notificationTitle;
    private readonly Func<LocalizedString> notificationBody;
    private readonly Func<DateTimeOffset> localScheduleTime;

    public LazyLocalNotificationDefinition(
        NotificationID id, Func<bool> conditionsMet, Func<LocalizedString?> notificationTitle, Func<LocalizedString> notificationBody,
        Func<DateTimeOffset> localScheduleTime)
    {
        // A missing delegate fails here, at construction, and not at some later check.
        ArgumentNullException.ThrowIfNull(conditionsMet);
        ArgumentNullException.ThrowIfNull(notificationTitle);
        ArgumentNullException.ThrowIfNull(notificationBody);
        ArgumentNullException.ThrowIfNull(localScheduleTime);
        (ID, this.conditionsMet, this.localScheduleTime) = (id, conditionsMet, localScheduleTime);
        (this.notificationTitle, this.notificationBody) = (notificationTitle, notificationBody);
    }

    public NotificationID ID { get; }

    public bool ConditionsMet => conditionsMet();

    public LocalizedString? NotificationTitle => notificationTitle();

    /// <summary>
    /// Called at each read, so the key can follow the player's progress, as in
    /// CampaignNotifications.
    /// </summary>
    public LocalizedString NotificationBody => notificationBody();

    public DateTimeOffset LocalScheduleTime => localScheduleTime();
}
