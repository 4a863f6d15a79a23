/*
 * Runs the cinematic and the match command side by side and joins them at the end of the movie.
 * The match is created with loadMatchQueue false, so it isn't ready for transition until
 * MarkReadyForTransition is called here. A movie that is interrupted makes the match give way
 * instead, and on either path this command ends only after the match command has completed.
 */
using System.Collections;
using vantrel.analytics;
using vantrel.campaigns.nodes;
using vantrel.navigation;

namespace vantrel.campaigns;

/// <summary>Shows a story scene while the match after it is made ready, and then leads the player right into that.</summary>
public sealed class PlayAdvancedCampaignCinematicAndGame(CampaignID campaignID, DataComposition cinematicNodeData, DataComposition gameNodeData) : Command
{
    protected override IEnumerator execute()
    {
        var movie = new PlayAdvancedCampaignCinematic(campaignID, cinematicNodeData, handleSceneTransition: false);
        CommandUtil.Execute(movie);
        var mutex = Finder.FindOrThrow<TransitionMutex>();

        // Goes on once the cinematic scene is current and no longer being transitioned to, so the
        // match doesn't start in the middle of that change. A movie that completes early ends the
        // wait too.
        while (!movie.Completed && (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Cinematic || mutex.TransitioningTo == VtrScenes.Cinematic))
        {
            yield return null;
        }

        var node = gameNodeData.GetOne<NodeData>();
        var game = new PlayCampaignGame(campaignID, node.EntryCampaignID!, node.Node, requireDeckSelection: false, loadMatchQueue: false);
        CommandUtil.Execute(game);

        while (!movie.Completed)
        {
            yield return null;
        }

        if (movie.Interrupted)
        {
            game.GiveWay();
            yield return new While(() => !game.Completed);
            yield break;
        }

        // Without a context the match still starts. WonMatch stays false until ReturnToCampaign
        // writes the result.
        if (AdvancedCampaignContext.Find() is { } context)
        {
            context.LastPlayedChapter = Finder.FindOrThrow<AdvancedCampaignProvider>().All[campaignID].GetOne<AdvancedCampaignNodeData>()
                .GetChapterForNode(gameNodeData);
            context.LastPlayedNode = gameNodeData;
            context.WonMatch = false;
        }

        OnboardingAnalyticsManager.SelectNode(node);
        game.MarkReadyForTransition();

        while (!game.Completed)
        {
            yield return null;
        }
    }
}
