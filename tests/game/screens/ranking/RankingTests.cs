/*
 * Plays the ranking page of the profile screen in a headless, signed-in game and checks the texts
 * a player would read there. xUnit builds the class anew for each test case, so the game in the
 * field is fresh for it and Dispose ends it. Most tests go in through open, which returns only on
 * the settled profile screen, then switch boards with choose and wait until the expected texts
 * have come. The tests about the moon skip the page: they run a presenting command and share
 * expectMoonFromOutside. Waiting before asserting matters throughout, because answers and scenes
 * arrive over several frames.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using vantrel.leagues;
using vantrel.leagues.messages;
using vantrel.navigation;
using vantrel.notices;
using vantrel.preferences;
using vantrel.ranking;
using vantrel.server.sessions;
using vantrel.social;
using vantrel.social.chat;
using vrk.core.account;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.input;
using vrk.engine.ui;

namespace vantrel.tests.ranking;

public sealed class RankingTests : IDisposable
{
    private readonly SignedInGame game = new("one-win-from-gold", nameof(VtrScenes.Landing));

    /// <summary>
    /// Read anew at each use, so it is whichever session comes first at that moment. It throws if
    /// the server has none.
    /// </summary>
    private Session session => game.Server.Sessions[0];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Ranking_ShowsWhoIsAhead_AndTheFriendsAmongThem()
    {
        // The account has to exist before anyone can befriend it, and both happen before the page
        // is opened.
        game.Server.MakeAccount("ann", "secret", "master");
        game.Server.Befriend("ann", session.Username!);
        open("Ranking");
        game.WaitForThreads(() => game.Texts().Contains("590"));
        Assert.Contains("Silver I", game.Texts());
        game.WaitForThreads(() => game.Texts().Any(static text => text.StartsWith("Season ", StringComparison.Ordinal)));
        // The friends' score mustn't be there yet. Only then does its appearance below show that
        // the other board has come.
        Assert.DoesNotContain("1,260", game.Texts());

        choose("Friends");
        game.WaitForThreads(() => game.Texts().Contains("1,260"));
        Assert.Contains("ann", game.Texts());

        // Nobody has drafted yet, but all friends are listed.
        choose("Draft");
        game.WaitForThreads(() => !game.Texts().Contains("1,260"));
        Assert.Contains("ann", game.Texts());
        Assert.Contains("Unranked", game.Texts());
    }

    /// <summary>Alone they would see only themselves, twice.</summary>
    [Fact]
    public void WhoeverHasNoFriends_IsToldSo_AndCanAddSome()
    {
        var friends = Finder.FindOrThrow<IVantrelSocialProvider>();

        // The loop runs over a copy, because removing a friend may change the list that is being
        // walked.
        foreach (var friend in friends.Friends.ToArray())
        {
            friends.RemoveFriend(friend);
        }

        game.WaitForThreads(() => friends.Friends.Count == 0);
        open("Ranking");
        choose("Friends");
        game.WaitForThreads(() => game.Texts("Board").Contains("No friends here yet"));
        // With a predicate, Single fails on none and on two, so the player's own name must be on
        // the board exactly once.
        Assert.Single(game.Texts("Board"), text => text == session.Username);

        game.Input.Click(game.All<Text>("Board").First(static text => text.Value.EndsWith(" Add", StringComparison.Ordinal)));
        Assert.True(VantrelChatProvider.Find().ChatData!.ShowFriends);
    }

    /// <summary>It is morning or evening then, by where they live.</summary>
    [Fact]
    public void EndOfTheSeason_FollowsThePlayersClock()
    {
        open("Ranking");
        // The dollar sign ties the match to the end of the text: "9:30 PM" fits here, while the
        // later pattern wants the text to end with the minutes, as in "21:30".
        game.WaitForThreads(() => game.Texts("Season").Any(static text => Regex.IsMatch(text, @"\d:\d\d [AP]M$")));

        Prefs.Instance.ShouldUse24HourClock.Set(true);
        game.RunFrames(2);
        Assert.Contains(game.Texts("Season"), static text => Regex.IsMatch(text, @"\d:\d\d$"));
    }

    /// <summary>Whoever comes back after months still has a league, but the season's end brings them nothing for it.</summary>
    [Fact]
    public void PrizesOfTheSeason_AreThePlayersOnceTheyHavePlayedInIt()
    {
        const string yours = "Yours as it stands";
        open("Ranking");
        game.WaitForThreads(() => game.Texts().Contains(yours));

        // Sets attribute 400830 to a moment six months before the server's own clock, in Unix
        // milliseconds. Counting from that clock keeps the test independent of the real date.
        session.Tell("AccountPropertiesUpdated", JsonSerializer.Serialize(new
        {
            accountID = $"{AccountProvider.Find().Account.AccountID}",
            attributes = new[] { new { name = 400830, value = session.Server.Time.GetUtcNow().AddMonths(-6).ToUnixTimeMilliseconds() } },
        }));
        // The condition itself clicks: at each check it goes to another board and back, so that
        // the text is read from a board chosen after the update.
        game.WaitForThreads(() =>
        {
            choose("Draft");
            choose("Ranked");
            return !game.Texts().Contains(yours);
        });
        Assert.Contains("Silver I", game.Texts());
    }

    [Fact]
    public void RightStick_LeadsToTheLastOnes()
    {
        open("Ranking");
        // Without a loaded board there would be nothing to scroll.
        game.WaitForThreads(() => game.Find<LeaderboardScene>().GetCurrentLeaderboard() is not null);
        game.RunFrames(2);
        Assert.Contains("1", game.Texts("Board"));
        pushRightStick();
        Assert.Contains("100", game.Texts("Board"));
        Assert.Equal(VtrScenes.Profile, VtrScenesUtil.GetCurrentVtrScene());
    }

    [Fact]
    public void RankingThatCannotBeHad_SaysSo()
    {
        // Set before the page opens, so that its very first request already goes unheard.
        session.Misbehaviour.Deaf = true;
        open("Ranking");
        game.WaitForThreads(() => game.All<Toaster>().Exists(static toaster => toaster.Transform.ChildCount > 0), elapsed: HeadlessGame.FrameTime);
        Assert.Contains("The ranking could not be loaded. Please try again.", game.Texts());

        // The server listens again, and choosing another board has to bring a list without leaving
        // the page.
        session.Misbehaviour.Deaf = false;
        choose("Friends");
        game.WaitForThreads(() => game.Find<LeaderboardScene>().GetCurrentLeaderboard() is not null, what: "another try");
    }

    [Fact]
    public void Achievements_AreOnThePageBeside()
    {
        open("Ranking");
        game.Input.Click(game.Find<Button>("Profile"));
        game.WaitForThreads(() => game.Texts().Contains("Last matches"));
        choose("Achievements");
        game.WaitForThreads(() => game.Texts().Contains("0 of 42 achievements"));
        Assert.Contains("Win 10 matches", game.Texts());
        Assert.DoesNotContain("By a hair", game.Texts());
        pushRightStick();
        Assert.DoesNotContain("Win 10 matches", game.Texts());
    }

    /// <summary>Before it there was none, whichever it is.</summary>
    [Theory]
    [InlineData(200)]
    [InlineData(300)]
    public void FirstRank_BringsTheMoonFromOutside(int score)
    {
        CommandUtil.Execute(new PresentLeagueRankUpToPlayer(new LeagueRank
        {
            LeagueName = "Constructed", LeagueInfo = new LeagueInfo { NewScore = score, JustCompletedPlacement = true },
        }));
        expectMoonFromOutside();
    }

    [Fact]
    public void NewSeason_BringsTheMoonFromOutside()
    {
        CommandUtil.Execute(new PresentGroupedLeagueResetsToPlayer(new GroupedLeagueSeasonReset
        {
            Resets = [new LeagueSeasonReset { League = VantrelLeagues.Constructed, NewScore = 200 }],
        }));
        expectMoonFromOutside();
    }

    /// <summary>
    /// The moon has to be between 300 and 400 first and between 90 and 160 after 90 frames, so it
    /// must really have moved inwards. Ranges are used because the waits above may end a few frames
    /// earlier or later.
    /// </summary>
    private void expectMoonFromOutside()
    {
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.League);
        game.WaitForThreads(() => game.All<LeagueBadge>().Count > 0);
        var moon = (RectTransform)game.All<Transform>("Moon").First(static one => one.Object.ActiveInHierarchy);
        Assert.InRange(moon.AnchoredPosition.X, 300, 400);
        game.RunFrames(90);
        Assert.InRange(moon.AnchoredPosition.X, 90, 160);
    }

    /// <summary>
    /// Fits only buttons that lead to the profile screen, since it waits for that one.
    /// </summary>
    private void open(string place)
    {
        game.Input.Click(game.Find<Button>(place));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Profile);
        game.Settle();
    }

    private void pushRightStick()
    {
        // Gamepad support is switched on before the first gamepad input. The 240 frames give the
        // list time to run to its end.
        Prefs.Instance.EnableGamepadSupport.Set(true);
        game.Input.Press(GamepadButton.Up);
        game.Input.Tilt(GamepadAxis.RightY, -1);
        game.RunFrames(240);
    }

    /// <summary>
    /// Takes the first text that matches exactly and throws if there is none, so the text must
    /// already be on the screen.
    /// </summary>
    private void choose(string text) => game.Input.Click(game.All<Text>().First(one => one.Value == text));
}
