/*
 * Checks what a player learns about those who watch their match, and how they can put an end to
 * it. Most tests hand the session messages as if the server had sent them, run some frames and
 * read the counter, the notices or the question on screen. One test lets a second client on
 * another thread really watch, and has the player log out and come back meanwhile. The helper seen
 * reads the counter for the tests that need it.
 */
using vantrel.login;
using vantrel.match.observing;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.social;
using vrk.core.account;
using vrk.core.match.selection;
using vrk.core.matchmaking.messages;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.tests.observing;

public sealed class ObserverTests
{
    [Fact]
    public void Player_SeesHowManyWatch()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Board");
        game.RunFrames(3);
        var (first, second) = (Guid.NewGuid(), Guid.NewGuid());
        Assert.Null(seen(game));

        tell("BeingObservedBy", first, second);
        Assert.Equal("(2)", seen(game));
        tell("BeingObservedBy", first);
        // The second account here never watched, so only one may be taken off: 2 - 1 = 1. Naming
        // the first account again just before must not have raised the count to 3.
        tell("StopBeingObservedBy", second, Guid.NewGuid());
        Assert.Equal("(1)", seen(game));
        tell("StopBeingObservedBy", first);
        Assert.Null(seen(game));

        // Sends the message as JSON text, so that its reading is tested too. With three dollar
        // signs only triple braces insert a value, and the single ones stay part of the JSON. The
        // frame at the end lets the counter change before seen reads it.
        void tell(string name, params Guid[] accounts)
        {
            var ids = string.Join(',', accounts.Select(static id => $"\"{id}\""));
            SessionProvider.Find().DispatchOfflineMessage((VRKEvent)JSON.Deserialize($$$"""{"name":"{{{name}}}","value":{"accountIDs":[{{{ids}}}]}}""")!);
            game.RunFrame();
        }
    }

    /// <summary>The server tells it before the board is there, and whoever can't see it can't send them away.</summary>
    [Fact]
    public void WhoeverComesBack_SeesWhoWatches()
    {
        using var game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat), server: new() { OpponentPatience = TimeSpan.FromMinutes(5) });
        var (player, isOver) = (AccountProvider.Find().Account.AccountID, false);
        // The friend's client lives on this task until isOver is set, so they go on watching while
        // the player is away.
        var friend = Task.Run(() =>
        {
            using var other = new MatchClient(game.Server, "ann");
            game.Server.Befriend("ann", game.Server.Sessions.First(static one => one.Username != "ann").Username!);
            other.Session.Write(new ObserveGameForAccountID(player));
            other.WaitForThreads(() => isOver);
        });
        // The wait also ends when the friend's task does, so a failure there isn't waited out in
        // vain.
        game.WaitForThreads(() => seen(game) == "(1)" || friend.IsCompleted, HeadlessGame.FrameTime);
        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login, HeadlessGame.FrameTime);
        // This must come after the wait for the login scene. Before that, the offer of the match
        // just left could satisfy it at once.
        game.WaitForThreads(() => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        Assert.Equal("(1)", seen(game));
        isOver = true;
        game.WaitForThreads(() => friend.IsCompleted);
    }

    [Fact]
    public void Player_IsToldWhichFriendsWatch()
    {
        using var game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat));
        var friends = Finder.FindOrThrow<IVantrelSocialProvider>();
        game.WaitForThreads(() => friends.Friends.Count > 0, HeadlessGame.FrameTime);
        var friend = friends.Friends[0];
        // One friend and one stranger: the single expected notice shows that the stranger isn't
        // announced.
        AccountID[] players = [friend.AccountID, new(Guid.NewGuid())];

        SessionProvider.Find().DispatchOfflineMessage(new BeingObservedBy { Players = players });
        game.RunFrames(3);
        Assert.Equal([$"{friend.Name} is watching your match"], game.Texts("Toaster"));

        SessionProvider.Find().DispatchOfflineMessage(new StopBeingObservedBy { Players = players });
        game.RunFrames(3);
        // Contains, not Equal, as the first notice may still be on screen.
        Assert.Contains($"{friend.Name} has stopped watching", game.Texts("Toaster"));
    }

    /// <summary>Whoever is asked can also leave it at that.</summary>
    [Theory]
    [InlineData("RedButton", true)]
    [InlineData("GreenButton", false)]
    public void Player_CanStopBeingWatched(string answer, bool isObservable)
    {
        using var game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat));
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        SessionProvider.Find().DispatchOfflineMessage(new BeingObservedBy { Players = [new AccountID(Guid.NewGuid())] });
        game.Settle();
        game.Input.Click(game.Find<Button>("Watchers"));
        game.Settle();
        Assert.Contains("Stop being watched?", game.Texts());

        game.Input.Click(game.Find<Button>(answer));
        game.Settle();
        Assert.DoesNotContain("Stop being watched?", game.Texts());
        // Only the green answer changes the preference. The red one closes the question and leaves
        // it true.
        Assert.Equal(isObservable, Prefs.Instance.IsObservable);
    }

    /// <summary>
    /// Gives null when the counter is hidden, so that a hidden counter differs from one that shows
    /// a number.
    /// </summary>
    private static string? seen(HeadlessGame game) => game.Find<Text>("Count") is { Object.ActiveInHierarchy: true } count ? count.Value : null;
}
