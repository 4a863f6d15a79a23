using vantrel.leagues;

namespace vantrel.notifications.reminders;

/// <summary>Tells players who have played in a season that it is over, a day afterwards.</summary>
public sealed class LeagueNotifications : Reminder
{
    private LeagueProvider leagues = null!;
    private bool hasAsked;

    protected override ulong? version => leagues.Initialized ? leagues.Version + Versions.Of(season is not null) : null;

    private LeagueDurationData? season => leagues.LeagueDates?.TryGetOne<LeagueDurationData>();

    protected override ILocalNotificationDefinition define()
    {
        leagues = LeagueProvider.Find();
        return new LazyLocalNotificationDefinition(
            NotificationID.SeasonEnd,
            hasPlayed,
            static () => null,
            static () => new LocalizedString("notifications.local.seasonrewards"),
            () => new DateTimeOffset((season ?? throw new InvalidOperationException("Unable to get LeagueDurationData")).EndDate.AsLocalTime).AddDays(1));
    }

    protected override void OnFrame()
    {
        base.OnFrame();

        // Who can't be reminded asks for the season only where it is shown.
        if (!hasAsked && leagues.Initialized && season is null && reminders.Device.Enabled)
        {
            hasAsked = true;
            CommandUtil.Execute(new GetLeagueDates().Then(done => leagues.LeagueDates ??= done.LeagueDates));
        }
    }

    private bool hasPlayed() => season is { } now && Enum.GetValues<VantrelLeagues>().Any(now.HasPlayer);
}
