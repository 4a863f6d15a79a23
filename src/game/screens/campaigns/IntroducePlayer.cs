using System.Collections;
using vrk.core.account;

namespace vantrel.campaigns;

/// <summary>Leads players into the campaign that introduces them, until they are through with it. For all others it ends at once.</summary>
public sealed class IntroducePlayer : Command, IInterruptable
{
    /// <summary>Whether the player was led there.</summary>
    public bool Interrupted { get; private set; }

    public void Interrupt() => Interrupted = true;

    protected override IEnumerator execute()
    {
        if (AccountProvider.Find().Initialized && Finder.FindOrThrow<AdvancedCampaignProvider>() is { Initialized: true, InTutorial: true })
        {
            Interrupted = true;
            yield return new EnterAdvancedCampaign(AdvancedCampaignProvider.OnboardingCampaignID);
        }
    }
}
