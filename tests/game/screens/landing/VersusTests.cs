/*
 * Follows a returning player from the home screen through the choice of ladder and deck into the
 * queue and back, and checks how the screen locks, closes and redraws its parts. Each test gets a
 * signed-in game of its own that starts at Landing. The helpers waitFor and waitForQueue settle
 * the game once their goal is reached, because the next click follows at once and press itself
 * doesn't wait.
 */
using vantrel.cards.archetypes;
using vantrel.decks.select;
using vantrel.decks.select.display;
using vantrel.navigation;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.landing;

/// <summary>From the home screen into the queue.</summary>
public sealed class VersusTests : IDisposable
{
    /// <summary>
    /// Five minutes are far more than the tests spend in the queue, so the request can be seen in
    /// its Waiting state.
    /// </summary>
    private readonly SignedInGame game = new("returning-player", nameof(VtrScenes.Landing), server: new() { OpponentPatience = TimeSpan.FromMinutes(5) });

    public void Dispose() => game.Dispose();

    [Fact]
    public void Player_WaitsInTheQueueOfTheirChoice_AndComesBackToIt()
    {
        game.Input.Click(game.All<Toggle>().Find(static toggle => toggle.Object.Path.Contains("Segment"))!);
        game.WaitForThreads(() => game.Texts("Ladder").Contains("Expedition"));
        press("play");
        waitFor(VtrScenes.GameDeckSelect);
        game.Input.Click(game.All<DeckTile>()[2].Object.GetComponentInChildren<Button>()!);
        // Kept from before the queue, to be compared with what is selected after the player has
        // cancelled.
        var chosen = game.Find<DeckSelectView>().Model!.SelectedDeck!;
        press("play");
        Assert.Equal("VantrelOneVsOneExpedition", waitForQueue());

        press("cancel");
        waitFor(VtrScenes.GameDeckSelect);
        Assert.Equal(chosen, game.Find<DeckSelectView>().Model!.SelectedDeck);
        // Changing the ladder on the deck screen is enough: with no other deck picked, the queue
        // goes from VantrelOneVsOneExpedition to VantrelOneVsOne.
        game.Input.Click(game.Find<Toggle>("all"));
        press("play");
        Assert.Equal("VantrelOneVsOne", waitForQueue());

        // Nobody leaves the queue by the bar, wherever that shows.
        Assert.False(game.Find<Button>("Collection").IsInteractable());

        // The home screen shows the deck of last time, and the rank on its ladder.
        press("cancel");
        waitFor(VtrScenes.GameDeckSelect);
        game.Input.Click(game.All<GotoSceneButton>().Find(static button => button.SceneName == nameof(VtrScenes.Landing))!);
        waitFor(VtrScenes.Landing);
        Assert.Contains(chosen.GetOne<NameLookup>().Name, game.Texts());
        // Rank and ladder are waited for, not asserted at once, since they may appear later than
        // the screen itself.
        game.WaitForThreads(() => game.Texts().Contains("Unranked") && game.Texts("Ladder").Contains("All sets"));
    }

    [Fact]
    public void Bar_ShowsThePictureThatThePlayerHasChosen_FromTheBeginning()
    {
        // The account holds only the ID of an archetype; the picture is that archetype's
        // CardImage. The path is checked too, because the same picture could be shown elsewhere on
        // the screen.
        var avatar = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.AvatarID).Value!;
        var picture = Archetypes.Find().All[avatar].GetAttribute(VantrelAttributes.CardImage).Value;
        Assert.Contains(game.All<Art>(), art => art.Of == picture && art.Object.Path.Contains("avatar", StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Only the place where the player already is stands right above the modes.</summary>
    [Fact]
    public void Bar_IsReachedByKeys_FromBelow()
    {
        game.Input.GoTo(game.All<Toggle>().FindLast(static toggle => toggle.Object.Path.Contains("Segment"))!);
        // Up leads to the bar's entry for the current place, and Right from there to its
        // neighbour, Decks.
        game.Input.Press(Key.UpArrow);
        game.Input.Press(Key.RightArrow);
        Assert.True(game.Find<Button>("Decks").IsSelected);
    }

    /// <summary>
    /// What catches the eye of new players stays away from all others, for example. Only the time until the next quest counts down, each
    /// second.
    /// </summary>
    [Fact]
    public void HomeScreen_IsNotDrawnAgain_WhileNothingHappens()
    {
        var (version, atRest) = (0, 0);
        // The left side of the comparison is read before the assignment stores the new version, so
        // the last one is compared with the current one. An equal version adds 1 to atRest, a new
        // one sets it back to 0: versions 7, 7, 8 give 0, 1, 0. The wait ends at 20 in a row.
        game.WaitForThreads(
            () => (atRest = version == (version = game.Engine.Drawing.Version) ? atRest + 1 : 0) == 20, HeadlessGame.FrameTime,
            "20 frames of which none is drawn");
    }

    [Fact]
    public void WayToPlay_IsLocked_UntilThePlayerHasComeFarEnough_OrAsTheServerSays()
    {
        var play = game.Find<Button>("casual");
        Assert.True(play.Interactable);

        // This alone locks the button. An entry in GameModeLocked then outweighs it: false opens
        // the button although the account attribute is still true, and true locks it again.
        AccountProvider.Find().Account.UpdateWith([VantrelAttributes.HasNotBeatenGauntlet.Factory(true)]);
        game.RunFrames(2);
        Assert.False(play.Interactable);
        lockCasual(false);
        game.RunFrames(2);
        Assert.True(play.Interactable);

        lockCasual(true);
        game.RunFrames(2);
        Assert.False(play.Interactable);
        game.Host.Devices.MoveMouse(game.Input.PointOf(play));
        game.RunFrames(20);
        Assert.Contains("Opens once you are further along.", game.Texts());

        static void lockCasual(bool isLocked) =>
            AccountProvider.Find().Account.UpdateWith([VantrelAttributes.GameModeLocked.Factory(new() { ["Casual"] = isLocked })]);
    }

    [Fact]
    public void ClosedWayToPlay_LeadsNowhere_AndSaysSo()
    {
        var ways = game.All<Button>().FindAll(static button => button.Object.Path.Contains("casual", StringComparison.Ordinal));
        // The list is taken while the feature is open and kept, so the very same buttons are
        // looked at after it has closed. It may hold more than two, of which just two can be used.
        Assert.Equal(2, ways.Count(static way => way.Interactable));

        game.Server.SwitchFeature("unrankedmatchfeature", open: false);
        game.WaitForThreads(() => ways.TrueForAll(static way => !way.Interactable));

        // The reason is shown at the second of the modes toggles, not at the closed buttons
        // themselves.
        game.Host.Devices.MoveMouse(game.Input.PointOf(game.All<Toggle>("modes")[1]));
        game.RunFrames(30);
        Assert.Contains("Closed at the moment. Please try again later.", game.Texts());
    }

    private void press(string button) => game.Input.Click(game.Find<Button>(button));

    /// <summary>
    /// Returns the queue's name from the waiting request. A request of another kind makes the cast
    /// throw, and the test fails.
    /// </summary>
    private string waitForQueue()
    {
        game.WaitForThreads(static () => MatchmakingProvider.Find().Current is { Status: Statuses.Waiting }, HeadlessGame.FrameTime);
        game.Settle();
        return ((RequestQueueMatch)MatchmakingProvider.Find().Current!.Request!).QueueName;
    }

    private void waitFor(VtrScenes scene)
    {
        game.WaitForThreads(
            () => VtrScenesUtil.IsStayingAt(scene), HeadlessGame.FrameTime,
            scene.ToString());
        game.Settle();
    }
}
