/*
 * Asks the session to skip the campaign and waits for two signs of success: the provider no longer
 * reports the tutorial, and an entitlement reward has come in. The listener notes the reward in
 * hasReward, which execute reads afterwards to choose between the failure prompt and goOn. On
 * success goOn is handed to UpdateBundlesCommand, shows the pending rewards and then moves to the
 * landing page.
 */
using System.Collections;
using vantrel.campaigns.messages;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.rewards;
using vantrel.rewards.messages;
using vantrel.start;

namespace vantrel.campaigns;

/// <summary>Leads a player who knows card games past the introduction, with all that it would have brought.</summary>
public sealed class SkipTutorialCommand : Command
{
    /// <summary>In seconds.</summary>
    private const float patience = 10;

    private bool hasReward;

    protected override IEnumerator execute()
    {
        yield return skip().WithSpinnerWithoutMessage();

        // Who tells the player that the session is over also leads on.
        if (!SessionProvider.Find().Initialized)
        {
            yield break;
        }

        // The reward alone decides: if it came but InTutorial still holds when patience runs out,
        // the player goes on.
        if (!hasReward)
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("road.skip.failed"));
            yield break;
        }

        CommandUtil.Execute(new UpdateBundlesCommand(goOn().AsCommand()));
    }

    private static IEnumerator goOn()
    {
        var rewards = new PresentAllPendingRewardsToPlayer();
        yield return rewards;

        if (!rewards.Interrupted)
        {
            yield return new GoToLanding();
        }
    }

    private IEnumerator skip()
    {
        var (campaigns, session) = (Finder.FindOrThrow<AdvancedCampaignProvider>(), SessionProvider.Find());
        // Registered before the message is written, so that a quick answer isn't missed.
        session.AddListener<VantrelEntitlementReward>(keep);

        try
        {
            session.WriteSimpleMessage("SkipCampaign");
            yield return new While(() => session.Initialized && (campaigns.InTutorial || !hasReward)).InterruptAfter(patience);
        }
        finally
        {
            session.RemoveListener<VantrelEntitlementReward>(keep);
        }
    }

    private void keep() => hasReward = true;
}
