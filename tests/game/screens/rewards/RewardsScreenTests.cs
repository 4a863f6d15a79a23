/*
 * Plays through the screen on which players open their rewards, and checks that these are shown at
 * the right time, not twice, and not lost when something comes between. Each test starts its own
 * game in a named situation or scene. Rewards come from that situation, from a notification pushed
 * by the server, or straight from a presenting command. The test then goes on by key, click,
 * command or a RestlessPlayer until the expected scene is reached. What is still to be shown is
 * read from AvailableRewards, Notifications and the context object of PresentRewardsToPlayer,
 * which follow the server with a delay, hence the waits before the assertions.
 */
using vantrel.context;
using vantrel.login;
using vantrel.landing;
using vantrel.navigation;
using vantrel.rewards;
using vantrel.rewards.messages;
using vantrel.social.challenges;
using vantrel.store;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.matchmaking.messages;
using vrk.core.notifications;
using vrk.engine.drawing;
using vrk.engine.host;
using vrk.engine.ui;

namespace vantrel.tests.rewards;

public sealed class RewardsScreenTests
{
    /// <summary>By keys alone, over a line that breaks while the chest opens.</summary>
    [Fact]
    public void FirstWinOfTheDay_BringsAChest_BeforeThePlayerGoesOn()
    {
        using var game = new SignedInGame("match-one-attack-from-winning", nameof(VtrScenes.Playmat));
        // The seed is fixed, so that the player's choices don't differ from one run of the test to
        // the next.
        var player = new RestlessPlayer(game, seed: 1);
        run(VtrScenes.Rewards);
        game.WaitForThreads(() => game.Texts().Contains("Open"), HeadlessGame.FrameTime);
        // Cut only when "Open" is on the screen, so that the line is broken just when the player
        // goes on to open the chest.
        game.Server.Sessions[0].Cut();
        run(VtrScenes.GameDeckSelect);

        Assert.Equal(1, player.Matches);
        // Three places could still hold the reward: the list of what is available, the
        // notifications behind it, and the presentation under way. If one of them kept it, it
        // could be shown again.
        Assert.Empty(AvailableRewards.Get());
        Assert.Empty(Notifications.Find().All);
        Assert.False(ContextObjectUtil.HasContextObject(PresentRewardsToPlayer.ContextName));

        // Looks at the scene before each frame, so it plays none if the goal is already reached.
        void run(VtrScenes goal)
        {
            while (VtrScenesUtil.GetCurrentVtrScene() != goal)
            {
                player.RunFrame();
            }
        }
    }

    /// <summary>The session can end while they wait for what a match or a run has brought. Then they sign in again first.</summary>
    [Fact]
    public void WhoeverIsSignedOut_HasNothingToSee_BeforeTheyAreBack()
    {
        using var game = new SignedInGame("unopened-chests", nameof(VtrScenes.Rewards));
        // Makes sure there is something to lose. Otherwise the empty list at the end would prove
        // nothing.
        Assert.NotEmpty(AvailableRewards.Get());
        CommandUtil.Execute(new Logout());
        // Signing out takes some frames. The list is only checked once the notifications have been
        // given up.
        game.WaitForThreads(static () => !Notifications.Find().Initialized, HeadlessGame.FrameTime);
        Assert.Empty(AvailableRewards.Get());
        Assert.False(AvailableRewards.AnyNotifications());
    }

    /// <summary>Nothing else would show it before the next match.</summary>
    /// <param name="times">How often they leave before they come home.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void RewardLeftForAFriendsMatch_ThatComesToNothing_IsShownOnceAfterwards(int times)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        // The server sends it under the user's name, and the wait below makes sure the client has
        // it. A presentation begun earlier would find nothing to show.
        game.Server.Notify(game.Server.Sessions[0].Username!, "VantrelGenericRewards", """
            {"rewardName":{"id":""},"rewardDescription":{"id":""},"rewards":[{"name":"VantrelCurrencyReward","rewardCurrency":400390,"rewardAmount":50}]}
            """);
        game.WaitForThreads(static () => AvailableRewards.Get().Count > 0);

        // In each round the rewards come up and a friend's challenge takes the player away before
        // anything is opened. With 2 this happens twice over the same reward, which must still
        // lead to a single presentation afterwards.
        for (var i = 0; i < times; i++)
        {
            CommandUtil.Execute(new PresentAllPendingRewardsToPlayer());
            waitFor(VtrScenes.Rewards);
            // The path "friends" is the one the cancellation below names. The account is a random
            // one, as nobody has to answer.
            CommandUtil.Execute(new PlayIncomingChallengeGame(new AccountID(Guid.NewGuid()), "friends"));
            waitFor(VtrScenes.GameDeckSelect);
        }

        // Handed to the client's own session provider as if it had arrived, so no second player is
        // needed to take the challenge back.
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequestCancelled { Path = "friends" }, sanitize: false);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The challenge is over."), HeadlessGame.FrameTime);
        game.Settle();
        // Closes the prompt. Nothing else is asked for here, so the rewards must come back by
        // themselves.
        game.Input.Press(Key.Return);
        waitFor(VtrScenes.Rewards);

        // A set, because the same presentation is met again in frame after frame and must count
        // once. A second one would make it two and fail the assertion below.
        var (player, presentations) = (new RestlessPlayer(game, seed: 1), new HashSet<DataComposition>());

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing)
        {
            if (ContextObjectUtil.GetContextObject(PresentRewardsToPlayer.ContextName) is { } shown)
            {
                presentations.Add(shown);
            }

            player.RunFrame();
        }

        Assert.Single(presentations);
        // One presentation was seen, and none may be left running after the player has come home.
        Assert.False(CommandRegistry.IsRunning<PresentRewardsToPlayer>());

        void waitFor(VtrScenes scene)
        {
            game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, HeadlessGame.FrameTime, what: $"{scene}");
            game.Settle();
        }
    }

    /// <summary>Whoever closes the game before they go on isn't shown it again.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("SpecialBox")]
    public void WhatIsOpen_HasBeenSeen(string flavor)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        // Which card it is doesn't matter, it only has to be one the game knows.
        var card = Archetypes.Find().All.Keys.First();
        // With two dollar signs only double braces are filled in, so the single ones remain as
        // part of the JSON.
        game.Server.Notify(game.Server.Sessions[0].Username!, "VantrelGenericRewards", $$"""
            {"rewardName":{"id":""},"rewardDescription":{"id":""},"rewards":[{"name":"ArchetypeReward","rewards":["{{card}}"],"flavor":"{{flavor}}","rewardAmount":1}]}
            """);
        game.WaitForThreads(static () => AvailableRewards.Get().Count > 0);
        CommandUtil.Execute(new PresentAllPendingRewardsToPlayer());
        game.WaitForThreads(() => game.Texts().Contains("Open"), HeadlessGame.FrameTime);

        // Nobody opens what they have only just seen.
        game.RunFrames(30);
        game.Input.Press(Key.Return);
        // The notification has to go while the player is still on the screen. If it went only on
        // leaving, closing the game now would bring the reward again.
        game.WaitForThreads(static () => Notifications.Find().All.Count == 0);
        Assert.Equal(VtrScenes.Rewards, VtrScenesUtil.GetCurrentVtrScene());
    }

    /// <summary>They have it already, and wouldn't know what it was.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverIsGoneWhileAChestOpens_SeesWhatWasInIt_WhenTheyComeBack(bool isGone)
    {
        using var game = new SignedInGame("unopened-chests", nameof(VtrScenes.Rewards));
        var name = game.Server.Sessions[0].Username!;
        game.WaitForThreads(() => game.Texts().Contains("Open all"), HeadlessGame.FrameTime);
        game.Settle();
        // Opens one chest directly instead of by click, so that the others stay closed and only
        // this one is on its way.
        game.All<ChestOpener>().Last().BeginOpening();
        // The server must have noted the chest as unseen before the player leaves, or there would
        // be nothing to find on coming back.
        game.WaitForThreads(isLeftToSee, what: "an open chest");

        // Whoever leaves now is signed in again with the saved password and must read about the
        // chest. Whoever stays sees it, and then the note has to vanish without further input.
        if (isGone)
        {
            CommandUtil.Execute(new Logout(savePassword: true));
            game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login);
            game.WaitForThreads(() => game.Texts().Contains("From your last chest"), HeadlessGame.FrameTime);
        }
        else
        {
            game.WaitForThreads(() => !isLeftToSee(), HeadlessGame.FrameTime, what: "a chest that was seen");
        }

        // Asks the server and not the client, because the note has to outlast the client's
        // session.
        bool isLeftToSee() => game.Server.NotificationsOf(name).Any(static one => one.Contains("rewards.chest.unseen", StringComparison.Ordinal));
    }

    [Fact]
    public void ChestThatDidNotOpen_ComesAgainWithTheNextSignIn()
    {
        using var game = new SignedInGame("unopened-chests", nameof(VtrScenes.Rewards));
        // The server turns requests down with this text from now on, so the chests can't be
        // opened. The player must get home nevertheless.
        game.Server.Sessions[0].Misbehaviour.Refusal = "The locksmith is asleep.";
        goHome();
        // Asking for unseen rewards in the same session mustn't lead back to the chests. The 60
        // frames give a wrong scene change the time to begin.
        Homecoming.Find().ShowUnseen();
        game.RunFrames(60);
        Assert.Equal(VtrScenes.Landing, VtrScenesUtil.GetCurrentVtrScene());

        // The refusal was set on the session that ends here. After the new sign-in the chests come
        // up by themselves, and this time nothing is left when the player is home.
        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Rewards, HeadlessGame.FrameTime);
        goHome();
        Assert.Empty(AvailableRewards.Get());

        void goHome()
        {
            // The loop only holds the player and the condition. Each call makes a new player with
            // the same seed.
            for (var player = new RestlessPlayer(game, seed: 1); VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing;)
            {
                player.RunFrame();
            }
        }
    }

    /// <summary>They would come home and never have seen the chests of the second page.</summary>
    [Fact]
    public void WhoeverPressesTwiceForMore_MissesNoPage()
    {
        using var game = new SignedInGame("unopened-chests", nameof(VtrScenes.Rewards), server: new() { Seed = 1 });
        game.WaitForThreads(() => game.Texts().Contains("Open all"), HeadlessGame.FrameTime);
        game.Input.Click(game.Find<Button>("claim"));
        // The wait is for the control itself, since pressing before "more" exists would say
        // nothing about pressing it twice.
        game.WaitForThreads(static () => Selectable.All.Any(static one => one.Name == "more"), HeadlessGame.FrameTime);
        game.RunFrames(20);

        // Two quick presses, each held for one frame and followed by three. They go to the device
        // without aiming, so they land where the click on "claim" has left the pointer. If the
        // second one skipped a page, "Continue" would not be reached as expected.
        for (var press = 0; press < 2; press++)
        {
            game.Host.Devices.Press(PointerButton.Left);
            game.RunFrame();
            game.Host.Devices.Release(PointerButton.Left);
            game.RunFrames(3);
        }

        game.WaitForThreads(() => game.Texts().Contains("Continue"), HeadlessGame.FrameTime);
    }

    /// <summary>It can be pressed as soon as it appears.</summary>
    [Fact]
    public void BetterChest_OpenedWhileTheOldOneStillGoes_LeavesNothingToOpen()
    {
        using var game = new SignedInGame("unopened-chests", nameof(VtrScenes.Rewards));
        game.WaitForThreads(() => game.Texts().Contains("Open all"), HeadlessGame.FrameTime);
        game.Settle();
        // The server's answers are held back, so that the test can give its own at the moment it
        // needs. Single also makes sure that there is just one session to silence.
        Assert.Single(game.Server.Sessions).Misbehaviour.Silent = true;
        // Kept from before the upgrade, to tell the new chest's opener from the old ones below.
        var chests = game.All<ChestOpener>();
        chests[0].BeginOpening();
        // Takes the first archetype whose picture has a name that begins with "chest". Those
        // without a picture give null, which the comparison with true turns away.
        var better = Archetypes.Find().All.Values.First(static one => one.TryGetOne<ImageLookup>()?.ImageName?.StartsWith("chest", default) == true);
        answer(new ChestUpgraded { NewArchID = better.ArchetypeID });
        Assert.Contains("Now it’s a better chest!", game.Texts());
        // The new opener is the one that wasn't there before. Single fails if the upgrade has
        // brought none or more than one.
        game.All<ChestOpener>().Single(opener => !chests.Contains(opener)).BeginOpening();
        answer(new ChestRedeemed { CurrencyAmount = 100, Arch = [Archetypes.Find().All.Keys.First()] });
        // The redeemed message must finish the place and not only the new opener: it has to count
        // as claimed, and its opening as begun.
        var place = game.All<RewardItem>()[0];
        game.RunUntil(() => place.HasBeenClaimed);
        Assert.True(place.HasBegunOpening);

        // Two frames pass before the message, so that the step before it has taken effect, and two
        // after it, so that what it causes can be checked at once.
        void answer(NetworkMessageEvent message)
        {
            game.RunFrames(2);
            SessionProvider.Find().DispatchOfflineMessage(message, sanitize: false);
            game.RunFrames(2);
        }
    }

    /// <summary>Nobody else leads them on from the sign-in.</summary>
    [Fact]
    public void WhereTheScreenCannotBeHad_PlayersComeHome()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing)) { ExpectsErrors = true };
        // The tag is never closed, so the scene can't be read and going there fails. ExpectsErrors
        // is set for that reason.
        game.Write($"scenes/{VtrScenes.Rewards}", "<Scene");
        game.Server.Notify(game.Server.Sessions[0].Username!, "VantrelGenericRewards", """
            {"rewardName":{"id":""},"rewardDescription":{"id":""},"rewards":[{"name":"VantrelCurrencyReward","currencyType":"Gold","rewardAmount":50}]}
            """);
        game.WaitForThreads(static () => AvailableRewards.Get().Count > 0);
        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, HeadlessGame.FrameTime);
        // The rewards couldn't be shown, so they must still be waiting. Being led home mustn't use
        // them up.
        Assert.NotEmpty(AvailableRewards.Get());
    }

    /// <summary>They have claimed something, and the server answers when they are already on their way.</summary>
    [Fact]
    public void WhoeverJustLeavesForAnotherScreen_SeesTheirRewardsThere()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        CommandUtil.Execute(VtrScenesUtil.GetGoToSceneCommand(VtrScenes.Store));
        // The command has to come in the middle of the change of scenes. Without this wait it
        // could run before the change has begun, which would be the ordinary case.
        game.WaitForThreads(static () => Finder.FindOrThrow<TransitionMutex>().Transitioning);
        CommandUtil.Execute(new PresentRewardsToPlayer(new VantrelGenericRewards { Rewards = [new VantrelCurrencyReward { RewardAmount = 50 }] }));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Rewards, HeadlessGame.FrameTime);
    }

    [Fact]
    public void Totem_ComesWithASound_AndIsAsTallAsItWillBe()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        // Only archetypes with product data can match: the others give null, which is not equal to
        // Collectibles.
        var totem = Archetypes.Find().All.Values.First(static one => one.TryGetOne<ProductData>()?.ProductType == ProductTypes.Collectibles);
        var offer = new VantrelGenericRewards { Rewards = [new TotemReward { ArchetypeID = totem.ArchetypeID, Level = 3, RewardAmount = 1 }] };
        CommandUtil.Execute(new PresentRewardsToPlayer(offer));
        game.WaitForThreads(() => game.Texts().Contains("Open"), HeadlessGame.FrameTime);
        // Made only now, after the screen has come and right before the key, so that the sound it
        // reports belongs to the opening.
        var ear = new Ear();
        game.Input.Press(Key.Return);
        game.RunFrames(30);
        Assert.Contains("reward/reward", ear.Take());
        // The level in the offer is 3, and the picture's name must end accordingly.
        Assert.Contains(game.All<Art>(), static art => art.Of.EndsWith("-level3", StringComparison.Ordinal));
    }

    /// <summary>
    /// As where the next screen can't be had. What comes after the first opens by itself, and the page after a single thing is as wide as any other.
    /// </summary>
    [Theory]
    [InlineData(Key.Return)]
    [InlineData(Key.Space)]
    public void WhoeverIsLedNowhereAfterwards_ComesHome(Key key)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Store));
        // One thing on the first page and three on the second. Only the first needs the key to
        // open it.
        CommandUtil.Execute(new PresentRewardsToPlayer([offer(50), offer(50, 60, 70)]));
        game.WaitForThreads(() => game.Texts().Contains("Open"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(key);
        goOnFrom(things: 1);
        goOnFrom(things: 3);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, HeadlessGame.FrameTime);

        static VantrelGenericRewards offer(params int[] gold) =>
            new() { Rewards = [.. gold.Select(static amount => new VantrelCurrencyReward { RewardAmount = amount })] };

        // Waits until exactly this many things are claimed, which also tells the pages apart: 1 on
        // the first and 3 on the second. A single thing is shown at 1.18 times the size, and the
        // second page must be back at 1.
        void goOnFrom(int things)
        {
            game.WaitForThreads(() => game.All<RewardItem>().Count(static item => item.HasReward && item.HasBeenClaimed) == things, HeadlessGame.FrameTime);
            Assert.Equal(things == 1 ? 1.18f : 1, game.All<RewardItem>().First().Transform.Parent!.LocalScale.X, 0.01f);

            // Nobody goes on who has only just seen what they have won.
            game.RunFrames(90);
            game.Input.Press(key);
        }
    }

    /// <summary>They press where what leads on will be. Nothing asks them to open what opens by itself.</summary>
    [Fact]
    public void WhoeverPressesOnAndOn_SeesWhatTheyHaveWon_ForAMoment()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Store));
        CommandUtil.Execute(new PresentRewardsToPlayer([offer(50), offer(60, 70)]));
        game.WaitForThreads(() => game.Texts().Contains("Press to open"), HeadlessGame.FrameTime);
        game.Input.Click(game.Find<Button>("claim"));
        game.RunUntil(static () => Selectable.All.Any(static one => one.Name == "done"));
        // Adds up how long both things of the second page were to be seen while the player kept
        // pressing.
        var seen = 0.0;

        while (ContextObjectUtil.HasContextObject(PresentRewardsToPlayer.ContextName))
        {
            game.Host.Devices.Press(PointerButton.Left);
            game.RunFrames(2);
            game.Host.Devices.Release(PointerButton.Left);
            game.RunFrames(2);
            Assert.DoesNotContain("Press to open", game.Texts());
            // The second offer has two things, so the page counts as seen only while the fronts of
            // both are showing. One round of the loop runs 2 + 2 frames, hence 4 frame times are
            // added.
            var isSeen = game.All<SpecialChestOpener>().Count(static one => one.Transform.Find("Open/Inside/Thing/Front")!.Object.ActiveInHierarchy) == 2;
            seen += isSeen ? 4 * HeadlessGame.FrameTime : 0;
        }

        // Long enough to be read, and not so long that presses seem to be ignored. If a frame took
        // a sixtieth of a second, 15 to 30 rounds would lie in this range.
        Assert.InRange(seen, 1, 2);

        static VantrelGenericRewards offer(params int[] gold) =>
            new() { Rewards = [.. gold.Select(static amount => new VantrelCurrencyReward { RewardAmount = amount })] };
    }

    /// <summary>As after a match during whose end the player has taken a friend's challenge, which the friend then takes back.</summary>
    [Fact]
    public void WhoeverWaitsForAMatch_ThatComesToNothing_SeesTheirRewardsAtHome()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.MatchQueue));
        game.Server.Notify(game.Server.Sessions[0].Username!, "VantrelGenericRewards", """
            {"rewardName":{"id":""},"rewardDescription":{"id":""},"rewards":[{"name":"VantrelCurrencyReward","rewardCurrency":400390,"rewardAmount":50}]}
            """);
        game.WaitForThreads(static () => AvailableRewards.Get().Count > 0);
        // Kept in a variable, because the test asks this very command afterwards whether it was
        // completed and interrupted.
        var presentation = new PresentAllPendingRewardsToPlayer();
        CommandUtil.Execute(presentation);
        game.WaitForThreads(() => presentation.Completed, HeadlessGame.FrameTime);
        // The presentation gives way while the player waits for a match, and the scene stays.
        // Comparing both as a pair shows both values if it fails.
        Assert.Equal((true, VtrScenes.MatchQueue), (presentation.Interrupted, VtrScenesUtil.GetCurrentVtrScene()));

        // No second presentation is asked for. Coming home alone has to bring up what is still
        // pending.
        CommandUtil.Execute(new SceneTransition(VtrScenes.Landing));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Rewards, HeadlessGame.FrameTime);
    }

    /// <summary>A slow answer may bring them when the player is long in a match, from which nothing may take them.</summary>
    [Fact]
    public void WhoeverPlays_SeesTheirRewardsAfterwards()
    {
        using var game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat));
        var presentation = new PresentRewardsToPlayer(new VantrelGenericRewards { Rewards = [new VantrelCurrencyReward { RewardAmount = 50 }] });
        CommandUtil.Execute(presentation);
        // The 60 frames leave time for a change of scenes that mustn't happen.
        game.RunFrames(60);
        Assert.Equal((true, VtrScenes.Playmat), (presentation.Interrupted, VtrScenesUtil.GetCurrentVtrScene()));
    }
}
