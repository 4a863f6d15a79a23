/*
 * Compares a game that was left open over a day, a week or a season with one that is opened after
 * the same time, and follows quests and daily reminders over the change of day. The helpers share
 * one way of working: wait lets the game come to rest, goTo changes the scene, read takes the
 * texts without those that vary by chance, and goHome collects them screen by screen. Only Pass
 * and Reopen move the days on, and each reading follows a wait.
 */
using System.Text.RegularExpressions;
using vantrel.navigation;
using vantrel.news;
using vantrel.prompts;
using vantrel.quests.views;
using vantrel.ranking;
using vrk.engine.drawing;

namespace vantrel.tests.quests;

/// <summary>Whatever changes with the day, the week or the season: nobody has to close the game for it.</summary>
public sealed class NewDayTests
{
    /// <param name="situation">The player's.</param>
    /// <param name="days">That pass.</param>
    /// <param name="screen">On which the game is left open.</param>
    /// <param name="page">What it shows there.</param>
    [Theory]
    [InlineData("done-for-today", 1, VtrScenes.Landing)]
    [InlineData("done-for-today", 1, VtrScenes.PlayChapterBattle)]
    [InlineData("done-for-today", 7, VtrScenes.TournamentSelect)]
    [InlineData("one-win-from-gold", 31, VtrScenes.Landing)]
    [InlineData("one-win-from-gold", 31, VtrScenes.Profile, "Ranking")]
    public void GameThatWasLeftOpen_ShowsWhatANewOneShows(string situation, int days, VtrScenes screen, string? page = null)
    {
        var away = TimeSpan.FromDays(days);
        // "there" is filled only if the game was left elsewhere than at home, and "onTheWay" holds
        // the texts of each step until the player is home.
        var (there, onTheWay) = (Array.Empty<string>(), new List<string[]>());

        using (var left = begin())
        {
            goTo(left, screen, page);
            left.Pass(away);
            wait(left);

            if (screen != VtrScenes.Landing)
            {
                // Has to be read before going home, since it is the open screen that must have
                // changed by itself.
                there = read(left);
                goTo(left, VtrScenes.Landing);
            }

            onTheWay = goHome(left);
        }

        // The yardstick: a second game begins in the same situation, is closed, and opens again
        // after the same time.
        using var game = begin().Reopen(away);
        // xUnit compares the lists entry by entry, so a prompt that is missing, doubled or out of
        // order fails as well as a wrong text.
        Assert.Equal(goHome(game), onTheWay);

        if (screen != VtrScenes.Landing)
        {
            goTo(game, screen, page);
            Assert.Equal(read(game), there);
        }

        // Both games get the same seed and a clock of the same kind, so that a difference comes
        // from being left open and not from chance.
        SignedInGame begin() => new(situation, nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock(), Seed = 1 });
    }

    [Fact]
    public void QuestsThatAreLookedAt_FollowTheDay()
    {
        using var game = new SignedInGame("done-for-today", nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock() });
        var yesterday = open();
        Assert.Equal(2, ticks());
        game.Pass(TimeSpan.FromDays(1));
        wait(game);
        var today = read(game);
        Assert.NotEqual(yesterday, today);
        // The two ticks of yesterday must be gone while the list stays open, and at least one
        // quest can be exchanged again.
        Assert.Equal(0, ticks());
        Assert.Contains(game.All<RerollButtonQuestRenderer>(), static quest => quest.CanReroll);
        game.Input.Press(Key.Escape);
        wait(game);
        Assert.False(PrompterUtil.IsPrompting, "They are shown again, though the player knows them.");
        // Opened by hand, the list must read just as it did when it changed under the player's
        // eyes.
        Assert.Equal(open(), today);

        int ticks() => game.All<Icon>("Wins").Count(static icon => icon is { Symbol: "check", ActiveAndEnabled: true });

        string[] open()
        {
            game.Input.Click(game.All<Text>("Quests").First(static text => text.Value == "Quests"));
            wait(game);
            return read(game);
        }
    }

    /// <summary>Each day has its chest, and each week its card, of which only this tells.</summary>
    [Fact]
    public void WhoeverHasNoRoomForAnotherQuest_SeesOnceADay_WhatIsWorthAMatch()
    {
        var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock() });
        Assert.Equal(0, timesShown());
        game.Pass(TimeSpan.FromDays(1));
        Assert.Equal(1, timesShown());
        // Reopen hands back the game to go on with. timesShown captures the variable and not the
        // object, so it reads whichever game was assigned last.
        game = game.Reopen();
        Assert.Equal(0, timesShown());
        game = game.Reopen(TimeSpan.FromDays(1));
        Assert.Equal(1, timesShown());
        game.Dispose();

        // Counts the steps that contain the words, not the words themselves. As goHome presses
        // Return on its way, a second call on the same game would not meet what the first has
        // closed.
        int timesShown() => goHome(game).Count(static texts => texts.Contains("Wins today"));
    }

    /// <summary>What the player is shown one after the other, until they are home and nothing is left.</summary>
    private static List<string[]> goHome(SignedInGame game)
    {
        var shown = new List<string[]>();

        // Waits before each look at the condition, as a prompt may follow the one just closed.
        // Every step must give way to Return, or the loop would not end.
        for (wait(game); PrompterUtil.IsPrompting || !VtrScenesUtil.IsStayingAt(VtrScenes.Landing); wait(game))
        {
            shown.Add(read(game));
            game.Input.Press(Key.Return);
        }

        // Home is added at the end, so the list has at least one entry even if nothing was shown
        // on the way.
        return [.. shown, read(game)];
    }

    private static void goTo(SignedInGame game, VtrScenes screen, string? page = null)
    {
        wait(game);
        CommandUtil.Execute(VtrScenesUtil.GetGoToSceneCommand(screen, page));
        game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen), HeadlessGame.FrameTime);
        wait(game);
    }

    /// <summary>Without the news, which take turns, what is marked until it was seen once, running clocks, and names of guests.</summary>
    private static string[] read(SignedInGame game) =>
    [
        .. game.Texts("Screen").Except(game.Texts("News")).Concat(game.Texts("Prompts")).Where(static text => text != "New")
            .Select(static text => Regex.Replace(text, @"\d+ min|guest_\w+", "")),
    ];

    private static void wait(SignedInGame game)
    {
        // The order matters: first the player's data must be there, then 60 frames let the screen
        // act on it, and only then can a leaderboard be seen to load. Where there is no
        // leaderboard, that condition holds at once.
        game.WaitForThreads(static () => Finder.FindOrThrow<QuilBytesProvider>().Initialized);
        game.RunFrames(60);
        game.WaitForThreads(() => !game.All<LeaderboardScene>().Exists(static boards => boards.IsLoading));
        game.Settle();
    }
}
