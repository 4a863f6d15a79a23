/*
 * Checks how a change of rank reaches the player, whether a season ends or a match is won. A
 * season is ended by moving the server's days on or by replacing the league's dates, and a match
 * is played by a RestlessPlayer that is run one frame at a time. The tests look at the scene after
 * each frame, because the order of scenes and texts that stay only briefly are what counts.
 */
using vantrel.leagues;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.quests;
using vrk.core.notifications;
using vrk.engine.drawing;

namespace vantrel.tests.quests;

public sealed class RankTests
{
    /// <summary>At home or elsewhere, and without another sign-in.</summary>
    [Fact]
    public void SeasonThatEndsWhileThePlayerIsThere_BringsWhatItHas_OnceTheyAreHome()
    {
        using var game = new SignedInGame("one-win-from-gold", nameof(VtrScenes.Landing));
        game.Open(nameof(VtrScenes.Collection));
        game.Server.PassDays(game.Server.Sessions[0].Username!, 31);
        game.Host.RealTime += TimeSpan.FromDays(1).TotalSeconds;
        game.WaitForThreads(static () => LeagueProvider.Find().GetCurrentTier(VantrelLeagues.Constructed).Name != "Silver1");
        game.Settle();
        // The new rank has arrived, but it must not pull the player away from where they are.
        Assert.Equal(VtrScenes.Collection, VtrScenesUtil.GetCurrentVtrScene());
        CommandUtil.Execute(new GoToLanding());
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.League, HeadlessGame.FrameTime, what: "the new rank");
        var seen = new List<VtrScenes>();
        var player = new RestlessPlayer(game, seed: 1) { Arrived = () => seen.Add(VtrScenesUtil.GetCurrentVtrScene()) };

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing)
        {
            player.RunFrame();
        }

        // Rank first, then rewards, and each once: a scene that came back would add an entry.
        Assert.Equal([VtrScenes.League, VtrScenes.Rewards], seen);
        game.WaitForThreads(static () => Notifications.Find().All.Count == 0);
    }

    /// <summary>What a season brings is told where players see their rank, also when another one has begun.</summary>
    [Fact]
    public void SeasonThatIsOver_GivesWayToTheNext()
    {
        using var game = new SignedInGame("one-win-from-gold", nameof(VtrScenes.Landing));
        var leagues = LeagueProvider.Find();
        // Puts in dates that are over. Going to ranked play must fetch new ones, whose end lies
        // ahead of the server's time.
        leagues.LeagueDates = new DataComposition(new LeagueDurationData(0, 1));
        game.Input.Click(game.All<Text>().First(static text => text.Value == "Ranked"));
        game.WaitForThreads(() => leagues.LeagueDates.GetOne<LeagueDurationData>().EndDate > SessionProvider.Find().ServerTimeNow);
    }

    [Fact]
    public void RankThatIsGained_IsShownOnce_OnTheWayToTheNextMatch()
    {
        using var game = new SignedInGame("one-win-from-gold", nameof(VtrScenes.Landing));
        var player = new RestlessPlayer(game, seed: 1);
        // Collected over all frames with |=, since either text may be gone again by the time the
        // next scene comes.
        var (wasBelowTheResult, wasBesideTheName) = (false, false);
        game.Input.Click(game.All<Text>().First(static text => text.Value == "Ranked"));

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.League)
        {
            // Until a match is counted any scene will do. From then on it must be the Playmat
            // until the rank is shown, and the message names the scene that came between.
            Assert.True(
                player.Matches == 0 || VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat, $"The player is led to {VtrScenesUtil.GetCurrentVtrScene()}.");
            player.RunFrame();
            // Both texts have to be there in the same frame, and on the Playmat, not on the screen
            // for the rank.
            wasBelowTheResult |= VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat && game.Texts().Contains("+20") && game.Texts().Contains("Silver I");
            // Without a match, a player or a league the comparison is simply false, so early
            // frames do no harm.
            wasBesideTheName |= Finder.TryFind(out AnimationMatchData? match)
                && match.Player1Entity?.TryGetOne<LeagueStatusData>()?.Tier.DisplayName == "Silver I";
        }

        Assert.True(wasBelowTheResult);
        Assert.True(wasBesideTheName);
        game.RunFrames(60);
        Assert.Contains("Gold III", game.Texts());

        // So few points bring an achievement as well, and whoever goes on at once hasn't read of it with the result.
        var isToldWhatItBrings = false;

        // The loop goes on from the rank to the choice of a deck, and the notice may appear in any
        // frame between.
        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.GameDeckSelect)
        {
            player.RunFrame();
            isToldWhatItBrings |= game.Texts("Notices").Contains("Totality II");
        }

        Assert.True(isToldWhatItBrings);
        Assert.Equal("Gold3", LeagueProvider.Find().GetCurrentTier(VantrelLeagues.Expedition).Name);
        // Whatever told of the new rank must be used up by now, or it would be shown again.
        Assert.Empty(Notifications.Find().All);

        // At home it is the rank for which the next match counts.
        game.Open(nameof(VtrScenes.Landing));
        game.WaitForThreads(() => game.Texts().Contains("Gold III"));
    }
}
