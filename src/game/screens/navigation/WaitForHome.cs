using System.Collections;
using vantrel.leagues;
using vantrel.match.start;
using vantrel.prompts;
using vantrel.rewards;

namespace vantrel.navigation;

/// <summary>Waits until players are on the home screen, and neither asked there nor led anywhere.</summary>
/// <param name="ends">On these screens nobody has to wait for them any more.</param>
public sealed class WaitForHome(params VtrScenes[] ends) : Command
{
    /// <summary>Whether they are there. Otherwise they have come to one of the other screens.</summary>
    public bool IsHome { get; private set; }

    protected override IEnumerator execute()
    {
        var mutex = Finder.FindOrThrow<TransitionMutex>();

        while (VtrScenesUtil.GetCurrentVtrScene() is var scene && (scene != VtrScenes.Landing || isBusy()))
        {
            if (ends.Contains(scene))
            {
                yield break;
            }

            yield return null;
        }

        IsHome = true;

        // Whoever has just arrived is still told what is new, and others may have waited for them as well.
        bool isBusy() => mutex.Transitioning || PrompterUtil.IsPrompting
            || CommandRegistry.IsRunning<BaseSceneTransition>() || CommandRegistry.IsRunning<GoToLanding>() || CommandRegistry.IsRunning<PlayGameCommand>()
            || CommandRegistry.IsRunning<PresentAnyPendingLeagueRankUpToPlayer>() || CommandRegistry.IsRunning<PresentAllPendingRewardsToPlayer>();
    }
}
