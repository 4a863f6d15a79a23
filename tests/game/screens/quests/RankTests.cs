using vantrel.leagues;
using vantrel.navigation;
using vrk.core.notifications;
using vrk.engine.drawing;

namespace vantrel.tests.quests;

public sealed class RankTests
{
    [Fact]
    public void RankThatIsGained_IsShownOnce_OnTheWayToTheNextMatch()
    {
        using var game = new SignedInGame("one-win-from-gold", nameof(VtrScenes.Landing));
        var player = new RestlessPlayer(game, seed: 1);
        var wasBelowTheResult = false;
        game.Input.Click(game.All<Text>().First(static text => text.Value == "Ranked"));

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.League)
        {
            Assert.True(player.Matches == 0 || VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat, $"The player is led to {VtrScenesUtil.GetCurrentVtrScene()}.");
            player.RunFrame();
            wasBelowTheResult |= VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat && game.Texts().Contains("+20") && game.Texts().Contains("Gold III");
        }

        Assert.True(wasBelowTheResult);
        game.RunFrames(60);
        Assert.Contains("Gold III", game.Texts());

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.GameDeckSelect)
        {
            player.RunFrame();
        }

        Assert.Equal("Gold3", LeagueProvider.Find().GetCurrentTier(VantrelLeagues.Expedition).Name);
        Assert.Empty(Notifications.Find().All);
    }
}
