using System.Collections;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.rewards;

/// <summary>
/// Shows what players had to leave unseen once they are home again: the match with a friend for which they left may have come to nothing. After a
/// match they see it in any case.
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

        var rewards = new PresentAllPendingRewardsToPlayer();
        yield return rewards;

        if (!rewards.Interrupted && VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing)
        {
            yield return new GoToLanding();
        }

        bool isBusy() => mutex.Transitioning || PrompterUtil.IsPrompting || CommandRegistry.IsRunning<PlayGameCommand>();
    }
}
