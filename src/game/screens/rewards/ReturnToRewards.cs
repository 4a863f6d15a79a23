using System.Collections;
using vantrel.leagues;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.rewards;

/// <summary>
/// Shows players once they are home what they had to leave unseen, as for a friend's match that came to nothing, or what has come meanwhile. After
/// a match they see it in any case.
/// </summary>
public sealed class ReturnToRewards : Command
{
    protected override IEnumerator execute()
    {
        var mutex = Finder.FindOrThrow<TransitionMutex>();

        while (VtrScenesUtil.GetCurrentVtrScene() is var scene && (scene != VtrScenes.Landing || isBusy()))
        {
            // Another sign-in shows all that waits.
            if (scene is VtrScenes.Playmat or VtrScenes.Login)
            {
                yield break;
            }

            yield return null;
        }

        var ranks = new PresentAnyPendingLeagueRankUpToPlayer();
        yield return ranks;

        if (ranks.Interrupted)
        {
            CommandUtil.Execute(new ReturnToRewards());
            yield break;
        }

        var rewards = new PresentAllPendingRewardsToPlayer();
        yield return rewards;

        if (!rewards.Interrupted && VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing)
        {
            yield return new GoToLanding();
        }

        bool isBusy() => mutex.Transitioning || PrompterUtil.IsPrompting || CommandRegistry.IsRunning<PlayGameCommand>();
    }
}
