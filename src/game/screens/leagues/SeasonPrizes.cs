/*
 * Each time the status changes, asks the server for the season's prizes and fills the two sides of
 * the panel from them. The panel is only ever switched on here, and stays as it is if there is no
 * answer.
 */
using System.Collections;
using vantrel.ranking.views;

namespace vantrel.leagues;

/// <summary>Shows what the player's new league brings at the end of the season, beside what the one before would have brought.</summary>
public sealed class SeasonPrizes : Subscriber<LeagueStatusData>
{
    /// <summary>Unseen where nothing changes.</summary>
    [Authored]
    private SceneObject panel = null!;

    [Authored]
    private SubscriptionProvider before = null!;

    [Authored]
    private SubscriptionProvider now = null!;

    protected override void modelChanged() => CommandUtil.Execute(show());

    private IEnumerator show()
    {
        // Read before the wait, since the model may be another one by the time the answer is
        // there.
        var (tier, league, previous) = (Model!.Tier, Model.League, Model.Status.PreviousScore);
        var season = new GetLeagueDates();
        yield return season;

        // This object can be destroyed during the wait. A step within the same league, or a league
        // without an entry in the prizes, shows nothing.
        if (this.Exists() && season.LeagueDates?.TryGetOne<LeagueRankRewardConfigurationData>()?.RewardConfig is { } prizes
            && LeagueProvider.Find().GetTiers(league).TierForScore(previous).League is var old && old != tier.League
            && prizes.TryGetValue($"{old}", out var was) && prizes.TryGetValue($"{tier.League}", out var isNow))
        {
            before.Data = LeaderboardRankRewardDisplay.DataOf(old, was, league);
            now.Data = LeaderboardRankRewardDisplay.DataOf(tier.League, isNow, league);
            panel.SetActive(true);
        }
    }
}
