/*
 * Turns a player's standing on one ladder into the DataComposition that views bind to: name, tier
 * status, mode and progress.
 */
using vantrel.data;

namespace vantrel.leagues;

/// <summary>Makes of a standing what views show of it.</summary>
public static class LeagueStatusDataFactory
{
    public static DataComposition Get(LeagueInfo info, VantrelLeagues league, params ReadOnlySpan<DataComponent> more)
    {
        var tiers = LeagueProvider.Find().GetTiers(league);
        var tier = tiers.TierForLeagueInfo(info);
        // Null on the highest step. The bar then has that step alone and counts past it: with a
        // top step of 1500 and a new score of 1620, it shows 120.
        var next = tiers.NextTierForScore(info.NewScore);

        // Above the highest step only the points beyond it count.
        ProgressLookup progress = info.IsInPlacement
            ? new BasicProgress(info.GamesPlayed, info.GamesPlayed + info.GamesToPlay)
            : new BasicTieredProgress(
                next is null && tiers.Tiers.Count > 0 ? info.NewScore - tiers.Tiers[^1].Score : info.NewScore,
                next is null ? [tier.Score] : [tier.Score, next.Score],
                incrementOnPrevious: true,
                info.PreviousScore);
        var data = new DataComposition([.. more]);
        // Added after the caller's own components, which already fill the composition.
        data.Add(new BasicName(L.LT($"league.{league}")), new LeagueStatusData(tier, info, league), new LeagueModeData(league), progress);
        return data;
    }
}
