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

    protected override void OnStarted() => button.SetActive(
        AdvancedCampaignContext.Find()?.CampaignID == AdvancedCampaignProvider.OnboardingCampaignID && Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial);
}
