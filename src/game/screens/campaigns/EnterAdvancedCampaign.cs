/*
 * Sees to it that both context objects of a campaign exist, chooses a way in, starts it and waits
 * until the scene has changed. The choice rests on the node that the campaign context selects: it
 * can skip the tutorial, show a story scene or start a match, and null stands for the map.
 */
using System.Collections;
using vantrel.campaigns.nodes;
using vantrel.context;
using vantrel.demoMode;
using vantrel.login.account;
using vantrel.navigation;
using vantrel.profile;
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.campaigns;

/// <summary>Leads the player into a campaign: to its map, or right into what comes next if that begins by itself.</summary>
public sealed class EnterAdvancedCampaign(CampaignID campaignID) : Command
{
    public const string CampaignIntroContext = "CampaignIntroContext";

    /// <summary>From this chapter on, some players may leave out the rest of the introduction.</summary>
    private const int FIRE_CHAPTER = 3;

    private static readonly ExperimentID SKIP_TUTORIAL_EXPERIMENT_ID = new("bb841f07-4179-4289-8002-d55e375acaca");
    private static readonly CohortID SKIP_TUTORIAL_COHORT_ID = new("d4786414-fabb-11eb-9a03-0242ac130003");

    protected override IEnumerator execute()
    {
        // Taken before anything is started, because the choice of the way and the wait at the end
        // both compare with it.
        var initialScene = VtrScenesUtil.GetCurrentVtrScene();

        if (!ContextObjectUtil.HasContextObject(CreateCampaignSelectContext.CampaignSelectContextName))
        {
            CommandUtil.Execute(new CreateCampaignSelectContext(campaignID));
            yield return null;
        }

        // An existing context is kept, since it holds the last node and whether it was won, from
        // which the next node is found.
        if (AdvancedCampaignContext.Find() is null)
        {
            CommandUtil.Execute(new CreateAdvancedCampaignContext(campaignID));
            yield return null;
        }

        CommandUtil.Execute(chooseWay(initialScene) ?? new SceneTransition(VtrScenes.AdvancedCampaign, introTransitionContext: CampaignIntroContext));

        while (VtrScenesUtil.GetCurrentVtrScene() == initialScene)
        {
            yield return null;
        }
    }

    /// <summary>Null for the map.</summary>
    private static Command? chooseWay(VtrScenes initialScene)
    {
        // Without a context or a selected node there is nothing to begin, so the map is shown.
        if (AdvancedCampaignContext.Find() is not { } context)
        {
            return null;
        }

        context.GetInitialChapterAndNodeSelection(out _, out var node);

        if (node?.GetOne<NodeData>() is not { } data)
        {
            return null;
        }

        // Has to come before the status and the play data are read below.
        DemoCampaignUtils.OverrideDataForDemoBeforePlayingNode(node);
        var account = AccountProvider.Find().Account;

        // With an unfinished introduction, a node in chapter 3 passes and one in chapter 2
        // doesn't; the account must also be in the cohort.
        if (!Finder.FindOrThrow<AdvancedCampaignProvider>().IntroCampaignComplete && data.NodeChapter >= FIRE_CHAPTER
            && account.IsInABTestCohort(SKIP_TUTORIAL_EXPERIMENT_ID, SKIP_TUTORIAL_COHORT_ID))
        {
            return account.IsGuest() ? registerAndSkip(initialScene).AsCommand() : new SkipTutorialCommand();
        }

        // A node that is already complete leads to the map even if it is marked to play
        // immediately.
        if (!node.GetOne<CampaignNodePlayData>().PlayImmediately || data.Status != OpponentStatus.Available)
        {
            return null;
        }

        // A story scene comes first wherever the player is from; a match starts by itself only
        // outside demo mode and when they don't come from the Playmat scene.
        return NodeLaunch.GetPlayCinematicCommand(node)
            ?? (initialScene != VtrScenes.Playmat && !DemoMode.Activated ? new PlayAdvancedCampaignGame(node) : null);
    }

    private static IEnumerator registerAndSkip(VtrScenes initialScene)
    {
        if (initialScene == VtrScenes.Login)
        {
            yield return new SceneTransition(VtrScenes.CampaignSelect);
        }

        var registration = new ShowRegistrationUpSellPrompt();
        yield return registration;

        // Guests who don't register skip nothing.
        if (registration.Registered)
        {
            yield return new SkipTutorialCommand();
        }
    }
}
