/*
 * Walks through campaigns, from choosing and buying one to playing on its road. Each test starts a
 * SignedInGame in a named situation and acts by keys, mouse, button handlers or commands, then
 * waits for texts, scenes or the wallet. Those that need a differently written campaign go through
 * playChanged, which runs them on an altered copy of the content. The waits matter throughout,
 * since screens, purchases and scene changes take several frames, and a key pressed too early
 * would reach the wrong screen.
 */
using System.Numerics;
using vantrel.cinematics;
using vantrel.campaigns;
using vantrel.campaigns.choice;
using vantrel.campaigns.nodes;
using vantrel.campaigns.road;
using vantrel.cards.zoom;
using vantrel.navigation;
using vantrel.store.purchases;
using vantrel.store.wallet;
using vrk.core.data;
using vrk.engine.drawing;
using vrk.engine.input;
using vrk.engine.ui;

namespace vantrel.tests.campaigns;

public sealed class RoadTests
{
    /// <summary>The next opponent is chosen, with their rule; those ahead can't be.</summary>
    [Fact]
    public void Road_ShowsWhoIsNext()
    {
        using var game = new SignedInGame("road-half-way", "AdvancedCampaign");
        game.WaitForThreads(() => isHalfWay(game));
        Assert.Contains("Spring Tide", game.Texts());
        var chosen = game.Find<CurrentCampaignStateProvider>().Provider.Data!.GetOne<SelectedData>();
        // Kept apart because chosen is the live selection: after the click below, the same object
        // tells of another opponent.
        var next = chosen.Selected;
        var faces = game.All<AdvancedCampaignNodeButton>();
        // Five are won, at places 0 to 4, and place 5 is next. These six can be chosen, and from
        // place 6 on none can.
        Assert.Equal(Enumerable.Range(0, faces.Count).Select(static place => place <= 5), faces.Select(static face => face.Validate));

        // One who was beaten already can be chosen again, and the rule on show changes to theirs.
        faces[0].SelectNode();
        game.RunFrames(2);
        Assert.NotEqual(next, chosen.Selected);
        Assert.Contains("Spare Parts", game.Texts());

        // Keys lead on from whom the player has chosen.
        game.Input.GoTo(faces[1].GetComponent<Button>()!);
        game.Input.Press(Key.Return);
        // Return on an opponent only moves on to the play button. It takes another key press to
        // begin.
        Assert.True(game.Find<Button>("play").IsSelected);
    }

    /// <summary>The map has eight places.</summary>
    [Fact]
    public void MoreOpponentsThanPlaces_StandBesideEachOther() => playChanged(
        "match road 8\n",
        "match road 8\nmatch sun 1\nmatch sun 2\n",
        static game =>
        {
            game.WaitForThreads(() => isHalfWay(game));
            var places = game.All<NodeRenderer>().Select(static face => face.Transform.LocalPosition).ToArray();
            // The eight that were there and the two suns added.
            Assert.Equal(10, places.Length);
            // Pairs each place with the one after it, nine pairs in all. The lower bound fails
            // when two stand on top of each other, the upper one when somebody is put far off the
            // road.
            Assert.All(places.Zip(places.Skip(1)), static pair => Assert.InRange(Vector3.Distance(pair.First, pair.Second), 120, 300));
        },
        "road-half-way",
        "AdvancedCampaign");

    [Fact]
    public void AmongTheCampaigns_EnterLeadsIntoTheOneThatWasBegun()
    {
        using var game = new SignedInGame("road-half-way", "CampaignSelect");
        game.WaitForThreads(() => game.All<CampaignItem>().Any());
        game.Settle();
        game.Input.Press(Key.Return);
        // The count alone wouldn't do, since the choice of campaigns tells how many lamps are lit,
        // too. The scene has to have changed as well.
        game.WaitForThreads(() => isHalfWay(game) && game.Engine.Scenes.Current.Name == "AdvancedCampaign", HeadlessGame.FrameTime);
    }

    /// <summary>Before they pay for the road that leads to it.</summary>
    [Fact]
    public void CardAtTheEndOfACampaign_CanBeRead()
    {
        using var game = new SignedInGame("market-day", "CampaignSelect");
        game.WaitForThreads(() => game.Texts().Contains("2,500"));
        // What this campaign brings has no card to zoom in on, so the source is empty.
        Assert.Null(prizeOf("The Long Way Round").CurrentMozSource);
        var prize = prizeOf("The Spare Sun");
        // The mouse starts off the prize, so that the next move enters it.
        game.Input.MoveMouse(2, 2);
        game.Input.MoveMouse(game.Input.PointOf(prize));
        game.RunFrames(40);
        Assert.Equal("The Spare Sun", shown());
        Assert.DoesNotContain(game.Texts(), static text => text.StartsWith("Light the last lamp", StringComparison.Ordinal));

        // Whoever uses keys sees no zoom just for having come to the prize. It takes Shift to
        // bring it up.
        game.Input.GoTo(prize.Object.GetComponentInParents<Button>()!);
        game.RunFrames(40);
        Assert.Null(shown());
        game.Host.Devices.Press(Key.LeftShift);
        game.RunFrames(2);
        Assert.Equal("The Spare Sun", shown());

        // That of the other campaign is a portrait.
        MozProviderSourceMarkup prizeOf(string campaign) => game.All<CampaignItem>().Single(item => item.Data!.GetOne<NameLookup>().Name == campaign)
            .Object.GetComponentInChildren<MozProviderSourceMarkup>()!;
        // Null when no card is zoomed, which the test above relies on to see that the zoom has
        // gone.
        string? shown() => game.Find<VantrelMozContentController>("ScreenZoom").Card?.GetOne<NameLookup>().Name;
    }

    /// <summary>It has cost as much as all that the road brings.</summary>
    [Fact]
    public void PortraitAtTheEndOfACampaign_IsWorthItsPriceToWhoeverHasIt()
    {
        using var game = new SignedInGame("last-steps", "CampaignSelect");
        game.WaitForThreads(() => game.Texts().Contains("7 of 8 lamps lit"));
        game.All<CampaignRewardPreviewButton>().Single(static prize => prize.Data!.GetOne<NameLookup>().Name == "The Long Way Round").Event_PreviewRewards();
        game.WaitForThreads(() => game.Texts("Prompts").Any(static text => text.StartsWith("You have this portrait already", StringComparison.Ordinal)));
    }

    /// <summary>The player comes right into what they have bought. Its second chapter waits behind the first.</summary>
    [Fact]
    public void Campaign_OpensOnceItIsBought()
    {
        using var game = new SignedInGame("market-day", "CampaignSelect");
        game.WaitForThreads(() => game.Texts().Contains("2,500"));
        game.All<CampaignItem>().Single(static item => item.Data!.GetOne<NameLookup>().Name == "The Spare Sun").Event_PromptConfirmPurchase();
        // Return buys only once the button can be used, so the key has to wait for it.
        game.WaitForThreads(() => game.All<AdvancedCampaignPurchaseButton>().Any(static button => button.Validate));
        game.Input.Press(Key.Return);

        game.WaitForThreads(() => game.Texts().Contains("0 of 3 lamps lit") && game.Texts().Contains("The Patient Whetstone"));
        // The campaign costs 2,500, so the player had 12,450 before.
        Assert.Equal(9950, WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue());
        Assert.Equal(2, game.All<CampaignChapterNavButton>().Count());
        Assert.DoesNotContain("The Winged Captain", game.Texts());

        // Whoever has it pays only what the premium edition costs more.
        CommandUtil.Execute(new GoToCampaignSelect());
        game.WaitForThreads(() => game.All<CampaignItem>().Any());
        game.Settle();
        game.All<CampaignItem>().Single(static item => item.Data!.GetOne<NameLookup>().Name == "The Spare Sun").Event_PromptUpgrade();
        game.WaitForThreads(() => game.All<AdvancedCampaignPurchaseButton>().Any(static button => button.Validate));
        game.Input.Press(Key.Return);
        // The upgrade costs 1,500, which takes 9,950 down to 8,450. Had the full price been
        // charged again, the wait would never see this number.
        game.WaitForThreads(static () => WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue() == 8450);
        game.WaitForThreads(() => game.Texts().Contains("Premium edition") && game.Texts().Contains("Press to open"), HeadlessGame.FrameTime);

        // What came with it leads on into the campaign.
        game.Settle();
        // The first Return opens what was bought, and the second, once "Continue" is there, leads
        // to the road.
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts().Contains("Continue"));
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.AdvancedCampaign);
    }

    [Fact]
    public void AllThatAPremiumEditionBrings_IsShownAtOnce() => playChanged(
        "its premium edition brings premium card The Spare Sun\n",
        "its premium edition brings premium card The Spare Sun\nits premium edition brings portrait The Night Queen\n",
        static game =>
        {
            game.WaitForThreads(() => game.Texts().Contains("2,500"));
            game.All<CampaignItem>().Single(static item => item.Data!.GetOne<NameLookup>().Name == "The Spare Sun").Event_PromptUpgrade();
            game.WaitForThreads(() => game.All<AdvancedCampaignPurchaseButton>().Any(static button => button.Validate));
            game.Input.Press(Key.Return);
            game.WaitForThreads(() => game.Texts().Contains("Premium edition"), HeadlessGame.FrameTime);
            game.Settle();
            // One for the card that the edition brought before, and one for the portrait added to
            // the plan.
            Assert.Equal(2, game.Texts().Count(static text => text == "Press to open"));
        });

    /// <summary>Whoever has a part of it can play, and finds the way back to the others.</summary>
    [Fact]
    public void CampaignInTheStore_LeadsThereUntilAllOfItIsBought() => playChanged("costs gold 2500\n", "costs gold 2500\nlies in the store\n", static game =>
    {
        game.WaitForThreads(() => game.Texts().Contains("To the store"));
        // With the added line, entering leads to the store and not to a prompt with a price.
        game.All<CampaignItem>().Single(static item => item.Data!.GetOne<NameLookup>().Name == "The Spare Sun").Enter();
        buy(leftGold: 9950);
        Assert.DoesNotContain("To the store", game.Texts());

        // The campaign can be played by now, but its premium part is still to be had, so this
        // button leads to the store a second time. Once that is bought as well, it has to go.
        game.Input.Click(game.All<Button>("Rest").Single(static button => button.ActiveAndEnabled));
        buy(leftGold: 8450);
        Assert.DoesNotContain(game.All<Button>("Rest"), static button => button.ActiveAndEnabled);

        // Expects that the store is opening and ends among the campaigns, so that it can be called
        // again from there. The balance shows that the purchase has gone through before the scene
        // is left.
        void buy(int leftGold)
        {
            game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Store);
            game.WaitForThreads(() => game.Texts("Gold").Any());
            game.Settle();
            game.Find<PurchaseButton>().BuyForGold();
            game.WaitForThreads(() => WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue() == leftGold);
            CommandUtil.Execute(new GoToCampaignSelect());
            game.WaitForThreads(() => game.All<CampaignItem>().Any());
            game.Settle();
        }
    });

    /// <summary>Either way the player gets to play, and comes back to the road.</summary>
    [Theory]
    [InlineData("The one that is lent", VtrScenes.Playmat)]
    [InlineData("One of mine", VtrScenes.GameDeckSelect)]
    public void WhereADeckIsOffered_PlayersAreAskedWhichTheyWant(string answer, VtrScenes next) => playChanged(
        "his rule Spring Tide\n",
        "his rule Spring Tide\noffers Kindling\n",
        game =>
        {
            game.WaitForThreads(() => game.Texts().Contains("Your own deck, or a lent one"));
            game.Settle();
            game.Find<AdvancedCampaignPlayButton>().PlayGame();
            game.WaitForThreads(() => game.Texts("Prompts").Contains("Which deck do you want to play with?"), HeadlessGame.FrameTime);
            game.Settle();
            game.Input.Click(game.All<Text>().Single(text => text.Value == answer));
            game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == next, HeadlessGame.FrameTime);
            // Plays by itself from here, through the choice of a deck if there is one, until the
            // road is back.
            var (player, hasRead) = (new RestlessPlayer(game, seed: 1), false);

            while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.AdvancedCampaign)
            {
                player.RunFrame();
                // The prompt with the rule is gone again before the loop ends, so having seen it
                // is remembered. It counts only before the first match does, since players should
                // know the rule when they begin.
                hasRead |= player.Matches == 0 && game.Texts("Prompts").Contains("Every third turn one of your units goes back to your hand.");
            }

            // One match, neither none nor a second, and the rule was read before it.
            Assert.Equal((1, true), (player.Matches, hasRead));
        },
        "road-half-way",
        "AdvancedCampaign",
        "road.txt");

    /// <summary>It lasts longer than the match after it takes to be made ready.</summary>
    [Fact]
    public void WhoeverWatchesTheFirstStory_GetsIntoTheMatchAfterIt()
    {
        using var game = new SignedInGame("new-player", server: new() { IntroducesPlayers = true });
        var introduction = AdvancedCampaignProvider.OnboardingCampaignID;
        var nodes = Finder.FindOrThrow<AdvancedCampaignProvider>().All[introduction].GetOne<AdvancedCampaignNodeData>().AllNodes.ToArray();
        CommandUtil.Execute(new PlayAdvancedCampaignCinematicAndGame(introduction, nodes[0], nodes[1]));
        // The story still runs while the way to the match is prepared. Waiting for the transition
        // makes sure that it is stopped only when the match is about to open, which is the order
        // under test.
        game.WaitForThreads(static () => Finder.FindOrThrow<TransitionMutex>().TransitioningTo == VtrScenes.Playmat, HeadlessGame.FrameTime);
        game.Find<CinematicProvider>().StopCinematic();
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat, HeadlessGame.FrameTime);
    }

    /// <summary>They are led back to the sign-in, so the match after it is for nobody.</summary>
    [Fact]
    public void StorySceneOfWhichTheServerDoesNotHear_LeadsIntoNoMatch()
    {
        using var game = new SignedInGame("new-player", server: new() { IntroducesPlayers = true });
        var introduction = AdvancedCampaignProvider.OnboardingCampaignID;
        var nodes = Finder.FindOrThrow<AdvancedCampaignProvider>().All[introduction].GetOne<AdvancedCampaignNodeData>().AllNodes.ToArray();
        CommandUtil.Execute(new PlayAdvancedCampaignCinematicAndGame(introduction, nodes[0], nodes[1]));
        game.WaitForThreads(static () => CommandRegistry.IsRunning<PlayCampaignGame>(), HeadlessGame.FrameTime);
        // The server goes deaf only once the command runs. Any earlier, and signing in or loading
        // could fail instead of the story scene.
        Assert.Single(game.Server.Sessions).Misbehaviour.Deaf = true;
        var isAsked = false;
        game.WaitForThreads(
            () =>
            {
                // Looked at again at each check, since a command that ran briefly would be gone by
                // the time the sign-in shows.
                isAsked |= CommandRegistry.IsRunning<StartAdvancedCampaignGame>();
                return VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login;
            },
            elapsed: 0.05);
        Assert.False(isAsked);
    }

    /// <summary>Plays among campaigns of which one is written differently.</summary>
    private static void playChanged(
        string written, string changed, Action<SignedInGame> play, string situation = "market-day", string scene = "CampaignSelect", string changedFile = "campaigns.txt")
    {
        var content = Directory.CreateTempSubdirectory("content-").FullName;

        try
        {
            // The rewriting takes place in a temporary folder, from which this game's server then
            // takes its content.
            FolderCopy.Make(Repository.Content, content, "*.txt");
            var file = Path.Combine(content, "story", changedFile);
            // The written text has to match exactly, line end included. If it doesn't occur,
            // nothing is replaced and the test plays the usual campaigns. If it occurs more than
            // once, each place changes.
            File.WriteAllText(file, File.ReadAllText(file).Replace(written, changed, StringComparison.Ordinal));
            // Declared inside the try, so the game is disposed of before the finally block deletes
            // the folder that it was served from.
            using var game = new SignedInGame(situation, scene, server: new() { ContentFolder = content });
            play(game);
        }
        finally
        {
            Directory.Delete(content, recursive: true);
        }
    }

    /// <summary>However long the road is.</summary>
    private static bool isHalfWay(SignedInGame game) => game.Texts().Any(static text => text.StartsWith("5 of ", StringComparison.Ordinal));
}
