using vantrel.cards.archetypes;
using vantrel.quests;
using vrk.core.account;

namespace vantrel.notifications.reminders;

/// <summary>Tells players who have room for another quest when there is one that brings a ready-made deck.</summary>
public sealed class QuestNotifications : Reminder
{
    /// <summary>How long after midnight, by the server's clock, the quests of a day begin.</summary>
    private static readonly TimeSpan beginningOfDay = TimeSpan.FromHours(8);

    private VantrelDailyQuests quests = null!;

    protected override ulong? version => quests.Initialized ? quests.Version : null;

    private AccountComponent? account => AccountProvider.Find() is { Initialized: true } player ? player.Account : null;

    /// <summary>When the player can have the quest. One that is ready today already waits for the next day.</summary>
    public static TimeSpan WaitFor(ZarnTime ready, ZarnTime now)
    {
        var wait = ready > now ? ready - now : TimeSpan.Zero;
        var (today, then) = (now - beginningOfDay, now - beginningOfDay + wait);
        return then.Day == today.Day && then.Month == today.Month ? wait + TimeSpan.FromMinutes(((24 - then.Hour) * 60) - then.Minute) : wait;
    }

    protected override ILocalNotificationDefinition define()
    {
        quests = VantrelDailyQuests.Find();
        return new LazyLocalNotificationDefinition(
            NotificationID.ThemeDeck,
            isDue,
            static () => null,
            () => new LocalizedString("notifications.local.themedeck", account?.GetAttribute(VantrelAttributes.ScreenName).Value),
            () => Engine.Current.Host.Now + WaitFor(account!.GetOne<ThemeDeckData>().NextThemeDeckGrantTime, SessionProvider.Find().ServerTimeNow));
    }

    private bool isDue() => quests.All.Count < VantrelDailyQuests.MAX_QUESTS
        && account is { } player
        && player.TryGetOne<ThemeDeckData>()?.NextThemeDeckAchievementID is not null
        && player.GetAttribute(VantrelAttributes.ScreenName).Value is not null;
}
