using vantrel.tips;

namespace vantrel.campaigns.road;

/// <summary>Leads players who know card games past the introduction. Its button is there as long as there is something to skip.</summary>
public sealed class SkipIntroduction : Component
{
    [Authored]
    private SceneObject button = null!;

    private Command? skipping;

    public void Skip()
    {
        if (skipping is not { Completed: false })
        {
            CommandUtil.Execute(skipping = new SkipTutorialCommand());
        }
    }

    protected override void OnStarted()
    {
        var canSkip = AdvancedCampaignContext.Find()?.CampaignID == AdvancedCampaignProvider.OnboardingCampaignID
            && Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial;
        button.SetActive(canSkip);

        if (canSkip)
        {
            TipProvider.RaiseIfAny(TipProvider.Tutorial_Skip_Button_Becomes_Visible);
        }
    }
}
