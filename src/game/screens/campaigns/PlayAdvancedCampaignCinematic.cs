using System.Collections;
using vantrel.analytics;
using vantrel.campaigns.messages;
using vantrel.campaigns.nodes;
using vantrel.cinematics;
using vantrel.demoMode;
using vantrel.login;
using vantrel.navigation;
using vantrel.profile;
using vantrel.rewards;

namespace vantrel.campaigns;

/// <summary>Shows a story scene of a campaign, tells the server that the player has seen it, and leads them on.</summary>
/// <param name="campaignID">The campaign.</param>
/// <param name="cinematicNodeData">Where the scene has its place.</param>
/// <param name="handleSceneTransition">Whether the player is led on at all.</param>
public sealed class PlayAdvancedCampaignCinematic(CampaignID campaignID, DataComposition cinematicNodeData, bool handleSceneTransition = true) : Command
{
    /// <summary>In seconds.</summary>
    private const float patience = 10;

    /// <summary>Whether the player was led elsewhere, so that nothing follows from the scene.</summary>
    public bool Interrupted { get; private set; }

    protected override IEnumerator execute()
    {
        var node = cinematicNodeData.GetOne<NodeData>();
        OnboardingAnalyticsManager.SelectNode(node);
        var campaign = Finder.FindOrThrow<AdvancedCampaignProvider>().All[campaignID];

        if (AdvancedCampaignContext.Find() is { } context)
        {
            context.LastPlayedChapter = campaign.GetOne<AdvancedCampaignNodeData>().GetChapterForNode(cinematicNodeData);
            context.LastPlayedNode = cinematicNodeData;
            context.WonMatch = true;
        }

        yield return new PlayCinematic(cinematicNodeData.GetOne<CampaignNodePlayData>().MovieToPlay!);

        if (!cinematicNodeData.GetOne<IsCompleteData>().IsComplete)
        {
            var report = new WriteToSessionAndAwaitResponse<MicroCampaignGameWon>(
                SessionProvider.Find(), new MicroCampaignMovieCompleted { CampaignID = node.EntryCampaignID, NodeID = node.Node });
            yield return report.InterruptAfter(patience);

            if (report.Response is null)
            {
                // Who leads them back to the sign-in also shows what they have.
                Interrupted = true;
                CommandUtil.Execute(new Logout(savePassword: true));
                yield break;
            }

            // A match that waits behind the scene would wait for them, and they for it. After it the player sees all that they have won.
            if (handleSceneTransition)
            {
                var rewards = new PresentAllPendingRewardsToPlayer();
                yield return rewards;

                if (rewards.Interrupted)
                {
                    Interrupted = true;
                    yield break;
                }
            }
        }

        DemoCampaignUtils.OverrideDataForDemoBeforePlayingNode(cinematicNodeData);
        var completion = campaign.GetOne<AdvancedCampaignAnimateCompletionData>();
        var forced = completion.SceneForceTransition;

        if (!handleSceneTransition)
        {
            if (forced != VtrScenes.NONE)
            {
                Log.Warning($"animationCompelteData has a SceneForceTransition to {forced}, but we are not handling it!");
            }
        }
        else if (completion.AnimateCompletion)
        {
            yield return campaignID == AdvancedCampaignProvider.OnboardingCampaignID
                ? new GoToLanding()
                : new SceneTransition(forced != VtrScenes.NONE ? forced : DemoMode.Activated ? VtrScenes.DemoLanding : VtrScenes.CampaignSelect);
        }
        else
        {
            yield return forced != VtrScenes.NONE ? new SceneTransition(forced) : new EnterAdvancedCampaign(campaignID);
        }

        completion.SceneForceTransition = VtrScenes.NONE;
    }
}
