/*
 * Asks for the season on start and again with each NewDay, and builds the tooltip's text from the
 * answer. The answer is kept on the LeagueProvider, not here: take stores it and marks the tooltip
 * dirty, and getData only reads it. Until a first answer is stored, getData returns null.
 */
using System.Globalization;
using vantrel.quests;
using vantrel.ui.values;
using vrk.core.ui.tooltips;

namespace vantrel.leagues;

/// <summary>
/// Tells what the season brings the player as it stands, what the next league would, and how long the season lasts. Where its data has a
/// <see cref="LeagueStatusData"/>, it is about that ladder.
/// </summary>
public sealed class SeasonRewardTooltipSource : TooltipSource
{
    [Authored]
    public VantrelLeagues LeagueType { get; set; } = VantrelLeagues.Draft;

    protected override void OnStarted()
    {
        SessionProvider.Find().AddListener<NewDay>(ask);
        ask();
    }

    protected override void OnDestroyed()
    {
        // The session may already be gone when this object is destroyed; then there is nothing to
        // unsubscribe from.
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<NewDay>(ask);
        }
    }

    protected override object? getData()
    {
        var leagues = LeagueProvider.Find();

        // It comes soon after.
        if (leagues.LeagueDates?.TryGetOne<LeagueDurationData>() is not { } season
            || leagues.LeagueDates.TryGetOne<LeagueRankRewardConfigurationData>()?.RewardConfig is not { } rewards)
        {
            return null;
        }

        var now = leagues.GetCurrentTier(LeagueType).League;
        return string.Join("\n\n", list());

        IEnumerable<string> list()
        {
            // At Bronze this lists Bronze and the league after it, at Master only Master. The next
            // one is found by adding 1, so it depends on the order of the enum's values.
            foreach (var league in now is >= League.Bronze and < League.Master ? [now, now + 1] : new[] { now })
            {
                // A league without an entry is left out; the line with the dates still follows.
                if (rewards.TryGetValue($"{league}", out var prize))
                {
                    yield return $"<b>{L.LT($"league.{league}")}</b>\n{prize.DisplayText}";
                }
            }

            yield return L.LT(
                "seasonreward.tooltip.dates",
                season.StartDate.AsLocalTime.ToString("d", CultureInfo.CurrentCulture),
                PlayersClock.WriteWithDate(season.EndDate.AsLocalTime));
        }
    }

    private void ask() => CommandUtil.Execute(new GetLeagueDates().Then(take));

    private void take(GetLeagueDates asked)
    {
        // Without an answer the season stored earlier stays in use.
        if (asked.LeagueDates is { } season)
        {
            LeagueProvider.Find().LeagueDates = season;
            markDirty();
        }
    }
}
