using vantrel.campaigns;
using vantrel.demoMode;

namespace vantrel.navigation;

/// <summary>Removes its object for players who are still being introduced to the game, or for all others.</summary>
public sealed class DestroyBasedOnCampaignState : Component
{
    [Authored]
    private bool destroyIfTutorialUnfinished = true;

    [Authored]
    private bool destroyIfTutorialFinished;

    [Authored]
    private bool ignoreInDemoMode;

    protected override void OnStarted()
    {
        if (!(ignoreInDemoMode && DemoMode.Activated)
            && (Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial ? destroyIfTutorialUnfinished : destroyIfTutorialFinished))
        {
            Object.SetActive(false);
            Object.Destroy();
        }
    }
}
