/*
 * Follows quests from the home screen to their rewards: how they are marked, listed, exchanged and
 * ticked, and how a win completes them along with the card of the week. Some tests put the game
 * into a state directly, by an account message or by a flag on VantrelDailyQuests. Others let a
 * RestlessPlayer play frame by frame until a certain scene is reached, and then interrupt or go
 * on. Most of what is checked is text on the screen, so frames have to run between a change and
 * its check.
 */
using vantrel.cards.archetypes;
using vantrel.match.end;
using vantrel.navigation;
using vantrel.notices;
using vantrel.prompts;
using vantrel.quests;
using vantrel.quests.views;
using vantrel.rewards;
using vantrel.store.wallet;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.achievements;
using vrk.core.achievements.messages;
using vrk.core.attributes;
using vrk.core.match.selection;
using vrk.core.notifications;
using vrk.engine.drawing;
using vrk.engine.host;
using vrk.engine.ui;

namespace vantrel.tests.quests;

public sealed class QuestTests
{
    [Fact]
    public void QuestForTheGauntlet_IsMarkedOnTheWayThere()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        // Both ways are checked, since a mark on everything would satisfy the first line alone.
        Assert.Contains("Quest", game.Texts("Gauntlet"));
        Assert.DoesNotContain("Quest", game.Texts("Forge"));
    }

    /// <summary>The way there is gone meanwhile, and they would look for it.</summary>
    [Fact]
    public void WhileTheGauntletIsClosed_ItsQuestSaysSo()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        Assert.DoesNotContain("Closed at the moment", game.Texts("Quests"));
        game.Server.SwitchFeature("gauntletfeature", open: false);
        // Exactly one, so that the other quests don't claim to be closed too.
        game.WaitForThreads(() => game.Texts("Quests").Count(static text => text == "Closed at the moment") == 1);
    }

    /// <summary>While the server is asked for new ones, nobody is told that there is nothing to do.</summary>
    [Fact]
    public void WhoeverHasNoQuests_ReadsSo_OnceTheServerHasAnswered()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        var nothing = L.LT("quest.none");
        Assert.DoesNotContain(nothing, game.Texts());
        // An empty list of quests for the player's own account, dispatched below as if the server
        // had sent it.
        var change = new AccountPropertiesUpdated
        {
            AccountID = AccountProvider.Find().Account.AccountID,
            Attributes = new ReadOnlyAttributes([VantrelAttributes.CurrentDailyQuests.Factory([])]),
        };
        SessionProvider.Find().DispatchOfflineMessage(change, sanitize: false);
        game.WaitForThreads(() => game.Texts().Contains(nothing));
        var quests = VantrelDailyQuests.Find();
        // The list stays empty from here on and only the flag changes. The words must vanish while
        // it is set and come back with it cleared.
        quests.AwaitingUpdatedQuestData = true;
        game.RunFrames(2);
        Assert.DoesNotContain(nothing, game.Texts());
        quests.AwaitingUpdatedQuestData = false;
        game.RunFrames(2);
        Assert.Contains(nothing, game.Texts());

        // Also among all that is worth a match, where the card of the week has its own place.
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new CurrentQuestsPrompt()));
        game.WaitForThreads(() => game.Texts("Box").Contains(nothing));
    }

    /// <summary>No other comes while three wait, however long that is.</summary>
    [Theory]
    [InlineData("returning-player", "No room for another quest")]
    [InlineData("done-for-today", "Next quest in")]
    public void PlayersReadWhenTheNextQuestComes_IfThereIsRoomForIt(string situation, string words)
    {
        using var game = new SignedInGame(situation, nameof(VtrScenes.Landing));
        game.RunFrames(2);
        // The line must stand both in the quests and in the part named "Next". Intersect leaves
        // only what is in both, and Single demands that this is one text. Only its beginning is
        // compared, as what follows "Next quest in" depends on the time.
        Assert.StartsWith(words, Assert.Single(game.Texts("Quests").Intersect(game.Texts("Next"))), StringComparison.Ordinal);
        Assert.Contains("Win 3 matches", game.Texts("Quests"));
    }

    /// <summary>While new ones are on their way nothing happens for a moment, so players press again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverPressesTwice_SeesTheirQuestsOnce(bool isWaiting)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        game.Settle();
        // With true, the presses fall into the time of waiting; with false, the quests can open at
        // the first press, and the second meets a screen on which they may already be.
        VantrelDailyQuests.Find().AwaitingUpdatedQuestData = isWaiting;
        var panel = game.Find<ShowQuestsButton>().GetComponentOrThrow<Button>();

        for (var press = 0; press < 2; press++)
        {
            game.Input.Click(panel);
            game.RunFrames(3);
        }

        // Lets the presses that were held back take effect. In the other case the flag was false
        // already.
        VantrelDailyQuests.Find().AwaitingUpdatedQuestData = false;
        game.WaitForThreads(() => game.Texts().Contains("Wins today"), HeadlessGame.FrameTime);
        game.Settle();
        // Escape is pressed only once. Had the two presses opened the quests twice, "Wins today"
        // would still be there after the 60 frames.
        game.Input.Press(Key.Escape);
        game.RunFrames(60);
        Assert.DoesNotContain("Wins today", game.Texts());
    }

    [Fact]
    public void WhoeverHearsNothing_AsTheyExchangeAQuest_ReadsThat_AndCanDoItAgain()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        game.Settle();
        game.Input.Click(game.Find<ShowQuestsButton>().GetComponentOrThrow<Button>());
        game.WaitForThreads(canExchange, HeadlessGame.FrameTime);
        game.Settle();
        var server = Assert.Single(game.Server.Sessions).Misbehaviour;
        // Set before the click, so that the request for the exchange already falls into the
        // silence.
        server.Deaf = true;
        game.Input.Click(game.All<Button>("Exchange").First(static button => button.ActiveAndEnabled));
        // No button to exchange is left while the request is under way, and the server has nothing
        // more to say. Only then is it stopped, so that no late answer can spoil the wait for the
        // message.
        game.WaitForThreads(() => !canExchange() && !game.Server.IsAboutToAnswer());
        server.Stop();
        game.WaitForThreads(() => game.Texts().Contains("The server took too long to answer. Please try again."), HeadlessGame.FrameTime);
        // The button has to come back after the message, or the player could not try again.
        game.WaitForThreads(canExchange, HeadlessGame.FrameTime);

        bool canExchange() => game.All<Button>("Exchange").Exists(static button => button.ActiveAndEnabled);
    }

    [Fact]
    public void WinsOfTheDay_AreTicked_UntilTheNextDay()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        var (session, streaks) = (SessionProvider.Find(), Finder.FindOrThrow<WinStreakProvider>());
        // Progress ends at 3: for 4 or 9 wins it stays there.
        Assert.Equal([0, 1, 3, 3, 3], new[] { 0, 1, 3, 4, 9 }.Select(wins => ticksFor(wins, hoursLeft: 5)));
        // The time for the next first win was an hour ago, so the 2 wins belong to the day before
        // and count as 0.
        Assert.Equal(0, ticksFor(wins: 2, hoursLeft: -1));

        int ticksFor(int wins, int hoursLeft)
        {
            // Wins and time go out in one message because the progress depends on both. The time
            // is reckoned from the server's clock, against which it must lie ahead or behind.
            var change = new AccountPropertiesUpdated
            {
                AccountID = AccountProvider.Find().Account.AccountID,
                Attributes = new ReadOnlyAttributes(
                [
                    VantrelAttributes.RankedGameWinsToday.Factory(wins),
                    VantrelAttributes.FirstWinAvailableTime.Factory(session.ServerTimeNow + TimeSpan.FromHours(hoursLeft)),
                ]),
            };
            session.DispatchOfflineMessage(change, sanitize: false);
            game.RunFrames(2);
            return streaks.GetStreakDataForGameMode("Ranked")!.Progress;
        }
    }

    [Fact]
    public void NewsOfAQuest_ShowWhatItBrings()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        // The pattern asks for at least one reward, the first of which is not currency. The toast
        // then has to show a picture of it, which is looked for below.
        var quest = VantrelDailyQuests.Find().All.Values.First(static quest =>
            quest.Achievement.GetAttribute(VantrelAttributes.Rewards).Value is [not VantrelCurrencyReward, ..]);
        CommandUtil.Execute(new ToastQuestCompletion(quest.Achievement.AchievementID));
        game.RunFrames(2);
        Assert.Contains(game.All<PrizeView>(game.Find<Toaster>().Object.Name), static prize => prize.Object.GetComponentInChildren<Art>().Exists());
    }

    /// <summary>The match has told of it a moment before.</summary>
    [Fact]
    public void QuestWhoseRewardIsShown_IsTold_Once()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        var quest = VantrelDailyQuests.Find().All.Values.First().Achievement;
        CommandUtil.Execute(new ToastQuestCompletion(quest.AchievementID));
        game.RunFrames(2);
        // Built by hand with the ID of the quest that was just told, so that the game can
        // recognise it as the same one.
        CommandUtil.Execute(new PresentRewardsToPlayer(new AchievementCompleted
        {
            Achievement = new SerializableAchievement
            {
                AchievementID = quest.AchievementID, Name = quest.Name,
                Attributes = new ReadOnlyAttributes([VantrelAttributes.Rewards.Factory([new VantrelCurrencyReward { RewardAmount = 50 }])]),
            },
        }));
        // "Open" shows that the rewards have come up. Only now does a single prize among the
        // toasts mean that the second telling was left out.
        game.WaitForThreads(() => game.Texts().Contains("Open"), HeadlessGame.FrameTime);
        Assert.Single(game.All<PrizeView>(game.Find<Toaster>().Object.Name));
    }

    [Fact]
    public void LastWin_IsSeenToBringTheCardOfTheWeek()
    {
        using var game = new SignedInGame("quests-nearly-done", nameof(VtrScenes.QuestProgression));
        game.WaitForThreads(() => game.All<WeeklyCardRenderer>().Any(), HeadlessGame.FrameTime);
        var progress = game.Find<WeeklyCardRenderer>().Model!;
        // Begins at most one short of the full count, but not yet full: for a Max of 10 that would
        // be from 9 to 9.9. The bounds leave room for a bar that is already moving.
        Assert.InRange(progress.Current, progress.Max - 1, progress.Max - 0.1f);
        // The same model is watched to the end, so the player sees the progress rise and not just
        // its result.
        game.RunUntil(() => progress.Current == progress.Max);
    }

    /// <summary>It is theirs already, and nothing else would tell them.</summary>
    [Fact]
    public void WhoeverIsGone_BeforeTheySeeTheCardOfTheWeek_SeesItWhenTheyComeBack()
    {
        var before = new SignedInGame("quests-nearly-done", nameof(VtrScenes.Landing));
        var player = new RestlessPlayer(before, seed: 1);

        // Plays until the scene has only just come up, so the game is closed before the card was
        // seen to the end.
        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.QuestProgression)
        {
            player.RunFrame();
        }

        using var game = before.Reopen();
        // Either scene ends the wait. If the rewards come first, the check below fails at once and
        // names the scene, instead of the wait running out.
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.QuestProgression or VtrScenes.Rewards, HeadlessGame.FrameTime);
        Assert.Equal(VtrScenes.QuestProgression, VtrScenesUtil.GetCurrentVtrScene());
    }

    [Fact]
    public void WhoeverIsCalledToAMatch_BeforeTheySeeTheCardOfTheWeek_SeesItAfterThat()
    {
        using var game = new SignedInGame("quests-nearly-done", nameof(VtrScenes.Landing));
        var player = new RestlessPlayer(game, seed: 1);

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.QuestProgression)
        {
            player.RunFrame();
        }

        // The match is called while the card is still on the screen, which takes the scene away
        // from the player.
        game.Server.SetMatch(game.Server.Sessions[0].Username!, other: null, TimeSpan.Zero);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat, HeadlessGame.FrameTime);
        // The match has to be far enough to offer a choice before it is given up.
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        // Waits for both scenes again, so that rewards that push ahead of the card are noticed.
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.QuestProgression or VtrScenes.Rewards, HeadlessGame.FrameTime);
        Assert.Equal(VtrScenes.QuestProgression, VtrScenesUtil.GetCurrentVtrScene());
    }

    /// <summary>From home into a match that is won, over quests, the card of the week and chests, to the next match.</summary>
    [Fact]
    public void OneWin_EndsAllThatWasNearlyDone_AndEachIsShownOnce()
    {
        using var game = new SignedInGame("quests-nearly-done", nameof(VtrScenes.Landing));
        var player = new RestlessPlayer(game, seed: 1);
        var quests = VantrelDailyQuests.Find();
        // Each of the three lacks just one step, so a single match can end them all.
        Assert.Equal(["2/3", "4/5", "9/10"], quests.All.Values.Select(quest => $"{quest.Current}/{quest.Max}"));
        var seen = new List<VtrScenes>();

        // Choosing a deck also comes before a match, so without the count of matches the loop
        // could end too early.
        while (player.Matches == 0 || VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.GameDeckSelect)
        {
            player.RunFrame();
            var scene = VtrScenesUtil.GetCurrentVtrScene();

            // Frames on the same scene make one entry, but a scene that comes back later makes
            // another. That is how one shown twice would be noticed.
            if (seen.LastOrDefault() != scene)
            {
                seen.Add(scene);
            }
        }

        // Only the last four scenes count, as the way into the match may differ. A scene that is
        // repeated or slipped in between would shift them.
        Assert.Equal([VtrScenes.Playmat, VtrScenes.QuestProgression, VtrScenes.Rewards, VtrScenes.GameDeckSelect], seen[^4..]);
        // Nothing may be left over that could be shown again: no quest, no reward, no
        // notification.
        Assert.Empty(quests.All);
        Assert.Empty(AvailableRewards.Get());
        Assert.Empty(Notifications.Find().All);
        Assert.True(WeeklyCardProvider.Find().GetWeeklyCard()!.IsEarned);

        // A quest, and what was in the silver chest, which may have become a golden one with less gold.
        Assert.InRange(WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue(), 1600, 1820);
    }
}
