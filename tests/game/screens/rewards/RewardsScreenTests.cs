using vantrel.context;
using vantrel.navigation;
using vantrel.rewards;
using vrk.core.notifications;

namespace vantrel.tests.rewards;

public sealed class RewardsScreenTests
{
    /// <summary>By keys alone, over a line that breaks while the chest opens.</summary>
    [Fact]
    public void FirstWinOfTheDay_BringsAChest_BeforeThePlayerGoesOn()
    {
        using var game = new SignedInGame("match-one-attack-from-winning", nameof(VtrScenes.Playmat));
        var player = new RestlessPlayer(game, seed: 1);
        run(VtrScenes.Rewards);
        game.WaitForThreads(() => game.Texts().Contains("Open"), HeadlessGame.FrameTime);
        game.Server.Sessions[0].Cut();
        run(VtrScenes.GameDeckSelect);

        Assert.Equal(1, player.Matches);
        Assert.Empty(AvailableRewards.Get());
        Assert.Empty(Notifications.Find().All);
        Assert.False(ContextObjectUtil.HasContextObject(PresentRewardsToPlayer.ContextName));

        void run(VtrScenes goal)
        {
            while (VtrScenesUtil.GetCurrentVtrScene() != goal)
            {
                player.RunFrame();
            }
        }
    }
}
