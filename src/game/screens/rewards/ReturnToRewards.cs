using System.Collections;
using vantrel.leagues;
using vantrel.navigation;

namespace vantrel.rewards;

/// <summary>
/// Shows players once they are home what they had to leave unseen, as for a friend's match that came to nothing, or what has come meanwhile. After
/// a match they see it in any case.
/// </summary>
public sealed class ReturnToRewards : Command
{
    protected override IEnumerator execute()
    {
        // Whoever leaves several things, or the same one again, comes back once.
        if (CommandRegistry.GetRunningCommands().OfType<ReturnToRewards>().Last() != this)
        {
            yield break;
        }

        var hasSeenAll = false;

        while (!hasSeenAll)
        {
            // Another sign-in shows all that waits, and so does the end of a match.
            var arrival = new WaitForHome(VtrScenes.Playmat, VtrScenes.Login);
            yield return arrival;

            if (!arrival.IsHome)
            {
                yield break;
            }

            var (ranks, rewards) = (new PresentAnyPendingLeagueRankUpToPlayer(), new PresentAllPendingRewardsToPlayer());
            yield return ranks;

            if (!ranks.Interrupted)
            {
                yield return rewards;
            }

            hasSeenAll = !ranks.Interrupted && !rewards.Interrupted;
        }

        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing)
        {
            yield return new GoToLanding();
        }
    }
}
