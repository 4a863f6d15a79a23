using System.Collections;
using vantrel.data;
using vantrel.leagues.messages;
using vantrel.match.end;
using vantrel.navigation;
using vrk.core.match;
using vrk.core.notifications;

namespace vantrel.leagues;

/// <summary>Shows below the result of a match what it has done for the player's rank.</summary>
public sealed class ShowRankUp(GameID idForGameJustFinished) : Command
{
    /// <summary>A rank that was won has a screen of its own: until then the step before it is full.</summary>
    private static DataComposition dataOf(LeagueInfo info, VantrelLeagues league)
    {
        if (info.JustCompletedPlacement || !info.HasRankedUp(league))
        {
            return LeagueStatusDataFactory.Get(info, league);
        }

        var finished = LeagueProvider.Find().GetTiers(league).TierForScore(info.PreviousScore);
        return TieredProgressUtil.Get(
            L.LT($"league.{league}"), body: null, info.NewScore, [finished.Score], incrementOnPrevious: true, info.PreviousScore,
            new LeagueStatusData(finished, info, league), new LeagueModeData(league)).Composition!;
    }

    protected override IEnumerator execute()
    {
        if (Notifications.Find() is not { Initialized: true } notifications)
        {
            yield break;
        }

        LeagueRank[] ranks = [.. notifications.All.Select(static notification => notification.Payload).OfType<LeagueRank>()];

        if (Array.FindLast(ranks, rank => idForGameJustFinished.Equals(rank.GameIDOption)) is { LeagueInfo: { } info } rank)
        {
            RankUpProvider? panel;

            // The result is about to be shown.
            while (!Finder.TryFind(out panel) && VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat)
            {
                yield return null;
            }

            if (panel.Exists())
            {
                panel.SetData(dataOf(info, rank.GetLeague()));
            }
        }

        // All else is shown on a screen of its own.
        foreach (var seen in ranks.Where(static rank => !rank.IsRankUp))
        {
            notifications.Acknowledge(seen);
        }
    }
}
