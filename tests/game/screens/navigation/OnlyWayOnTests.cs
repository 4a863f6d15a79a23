/*
 * Checks that on screens with nothing behind them the keys for back and for on both lead onwards.
 * The test picks the command that brings up the screen, runs it, and presses the key again and
 * again until the screen is left or the command is completed. While the screen stays, no prompt
 * may appear. findStory builds the command for the cinematic, which needs two nodes of a campaign.
 */
using vantrel.campaigns;
using vantrel.campaigns.nodes;
using vantrel.leagues;
using vantrel.leagues.messages;
using vantrel.navigation;
using vantrel.quests;
using vantrel.rewards;
using vantrel.rewards.messages;

namespace vantrel.tests.navigation;

public sealed class OnlyWayOnTests : IDisposable
{
    private readonly SignedInGame game = new(scene: nameof(VtrScenes.Landing));

    public void Dispose() => game.Dispose();

    /// <summary>And never to the options, which would lie over what the player wants to leave.</summary>
    [Theory]
    [InlineData(VtrScenes.Cinematic, Key.Escape)]
    [InlineData(VtrScenes.League, Key.Escape)]
    [InlineData(VtrScenes.League, Key.Space)]
    [InlineData(VtrScenes.QuestProgression, Key.Escape)]
    [InlineData(VtrScenes.QuestProgression, Key.Space)]
    [InlineData(VtrScenes.Rewards, Key.Escape)]
    public void WhereNothingLiesBehind_TheKeysForBackAndOnLeadOn(VtrScenes screen, Key key)
    {
        // Gives the quest progression something to show; the other screens bring their contents
        // with their commands.
        Finder.FindOrThrow<ProgressedQuests>().Enqueue(new WeeklyCardProgress { Earned = 1 });
        var shown = screen switch
        {
            VtrScenes.Cinematic => findStory(),
            VtrScenes.League => new PresentGroupedLeagueResetsToPlayer(new GroupedLeagueSeasonReset { Resets = [] }),
            VtrScenes.QuestProgression => new PresentAllPendingRewardsToPlayer(),
            _ => new PresentRewardsToPlayer([offer(50), offer(50, 60, 70, 80)]),
        };
        CommandUtil.Execute(shown);
        game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen), HeadlessGame.FrameTime);

        // The condition itself presses the key in each round, because one press may only lead to
        // the next step: the rewards, for instance, come as two offers, with one and with four
        // sums of gold.
        game.WaitForThreads(
            () =>
            {
                game.Input.Press(key);
                game.RunFrames(6);

                // By then the key may have been for what comes after it.
                var hasLeft = !VtrScenesUtil.IsStayingAt(screen) || shown.Completed;
                // Prompts count only while the screen is still there; after it, they may rightly
                // belong to what follows.
                Assert.True(hasLeft || !game.Texts("Prompts").Any());
                return hasLeft;
            },
            HeadlessGame.FrameTime);

        static VantrelGenericRewards offer(params int[] gold) =>
            new() { Rewards = [.. gold.Select(static amount => new VantrelCurrencyReward { RewardAmount = amount })] };
    }

    private static Command findStory()
    {
        var introduction = AdvancedCampaignProvider.OnboardingCampaignID;
        // The command takes the first two nodes in the order of AllNodes, so the campaign must
        // have at least two.
        var nodes = Finder.FindOrThrow<AdvancedCampaignProvider>().All[introduction].GetOne<AdvancedCampaignNodeData>().AllNodes.ToArray();
        return new PlayAdvancedCampaignCinematicAndGame(introduction, nodes[0], nodes[1]);
    }
}
