using System.Collections;
using vantrel.leagues.messages;
using vantrel.match.end;
using vantrel.navigation;
using vrk.core.match;
using vrk.core.notifications;

namespace vantrel.leagues;

/// <summary>Shows below the result of a match what it has done for the player's rank.</summary>
public sealed class ShowRankUp(GameID idForGameJustFinished) : Command
{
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
                panel.SetData(LeagueStatusDataFactory.GetAfterMatch(info, rank.GetLeague()));
            }
        }

        // All else is shown on a screen of its own.
        foreach (var seen in ranks.Where(static rank => !rank.IsRankUp))
        {
            notifications.Acknowledge(seen);
        }
    }
}
